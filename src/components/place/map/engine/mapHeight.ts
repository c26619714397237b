import { cssLength } from '@/utils/cssLength'

/** A height as pages write it ("85vh", "300rpx"). A browser's own bars must not cover the map's foot. */
export const mapHeight = (text: string) =>
  cssLength(text).replace(/([\d.]+)vh/g, 'calc($1 * var(--dvh))')
