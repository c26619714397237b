import { convertRpx } from '@/utils/convertRpx'

/**
 * Converts a height such as "85vh" or "300rpx" to CSS. Replaces `vh`, which would let the browser's toolbars cover the
 * bottom of the map.
 */
export const toCssHeight = (text: string) =>
  convertRpx(text).replace(/([\d.]+)vh/g, 'calc($1 * var(--dvh))')
