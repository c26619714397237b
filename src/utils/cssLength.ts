/** Converts lengths in rpx, 1/750 of the screen's width, which callers and the server use but CSS doesn't support. */
export const cssLength = (text: string) =>
  text.replace(/(-?[\d.]+)(rpx)?/g, (length, number: string, unit?: string) =>
    unit ? `calc(${number} * var(--rpx))` : length,
  )
