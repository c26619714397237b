/** A yield in jin as lists tell it: 1.50 for 3000, and 0 where nothing is left. */
export const tonnes = (jin: number | string | null | undefined) =>
  Number(jin) ? (Number(jin) / 2000).toFixed(2) : '0'
