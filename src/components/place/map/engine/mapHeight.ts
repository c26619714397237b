import { cssLength } from '@/utils/cssLength'

/** Converts a height such as "85vh" or "300rpx" to CSS. The browser's own bars must not cover the bottom of the map. */
export const mapHeight = (text: string) =>
  cssLength(text).replace(/([\d.]+)vh/g, 'calc($1 * var(--dvh))')
