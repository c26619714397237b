/** Texts from callers and the server give lengths in rpx, 1/750 of the screen's width; CSS knows none. */
export const cssLength = (text: string) =>
  text.replace(/(-?[\d.]+)(rpx)?/g, (length, number: string, unit?: string) =>
    unit ? `calc(${number} * var(--rpx))` : length,
  )
