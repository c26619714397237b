/**
 * Replaces lengths in rpx with valid CSS. One rpx is 1/750 of a page's width. Callers of some components use this unit,
 * and so does `formatRichText`.
 */
export const convertRpx = (text: string) =>
  text.replace(/(-?[\d.]+)(rpx)?/g, (match, number: string, unit?: string) =>
    unit ? `calc(${number} * var(--rpx))` : match,
  )
