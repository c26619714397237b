/** A yield in jin as buyers read it: 1.50 for 3000, and 0 where nothing is left. */
export const tonnes = (jin: number | string | null | undefined) =>
  // Whole hundredths first: as a fraction, half a hundredth may lie a hair too low to go up.
  Number(jin) ? (Math.round(Number(jin) / 20) / 100).toFixed(2) : '0'
