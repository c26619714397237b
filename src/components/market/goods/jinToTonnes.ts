/** Converts a yield from jin to tonnes for buyers: 3000 becomes "1.50". Without any yield it returns "0". */
export const jinToTonnes = (jin: number | string | null | undefined) =>
  // Rounds to whole hundredths first: `toFixed` alone would round some halves down because of floating-point errors.
  Number(jin) ? (Math.round(Number(jin) / 20) / 100).toFixed(2) : '0'
