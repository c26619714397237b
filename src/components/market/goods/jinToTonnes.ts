/** Converts jin to tonnes with two decimals: 3000 becomes "1.50". A missing value or zero becomes "0". */
export const jinToTonnes = (jin: number | string | null | undefined) =>
  // Rounds to whole hundredths first: `toFixed` alone would round some halves down because of floating-point errors.
  Number(jin) ? (Math.round(Number(jin) / 20) / 100).toFixed(2) : '0'
