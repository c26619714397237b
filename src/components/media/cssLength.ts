/** Callers give lengths in rpx, 1/750 of the screen's width, which only our own styles know. */
export const cssLength = (length: string) =>
  length.replace(/(-?[\d.]+)rpx/g, 'calc($1 * var(--rpx))')
