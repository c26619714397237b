import { canvasToFile } from './canvasFile'
import type { Insets, Size } from './cropGeometry'

/** Number of clockwise quarter turns. */
export type Turns = 0 | 1 | 2 | 3

const maxBytes = 20 * 1024 * 1024

/** Returns the error message for a file that can't be cropped; undefined for a valid file. */
export function getPictureError({ name, size }: File) {
  if (!/\.(png|jpe?g)$/i.test(name)) return '请上传jpg、jpeg、png类型的图片'
  if (size >= maxBytes) return `图片大小不能超过20M，当前大小${(size / 1024).toFixed(2)}KB`
  return undefined
}

export function getRotatedSize(picture: HTMLImageElement, turns: Turns): Size {
  const { naturalWidth: width, naturalHeight: height } = picture
  return turns % 2 ? { width: height, height: width } : { width, height }
}

/** Draws the rotated picture on the canvas. `size` is in CSS pixels; the canvas has the screen's resolution. */
export function drawRotated(
  canvas: HTMLCanvasElement,
  picture: HTMLImageElement,
  turns: Turns,
  size: Size,
) {
  canvas.width = Math.round(size.width * devicePixelRatio)
  canvas.height = Math.round(size.height * devicePixelRatio)
  const context = canvas.getContext('2d')
  if (!context) return
  const [width, height] = turns % 2 ? [canvas.height, canvas.width] : [canvas.width, canvas.height]
  context.imageSmoothingQuality = 'high'
  context.translate(canvas.width / 2, canvas.height / 2)
  context.rotate((turns * Math.PI) / 2)
  context.drawImage(picture, -width / 2, -height / 2, width, height)
}

/** Returns the part of the picture inside the crop box as a file. Throws if the box has no width or height. */
export async function cropToFile(
  sourceCanvas: HTMLCanvasElement,
  size: Size,
  { left, right, top, bottom }: Insets,
  format: { fileType: string; quality: number },
) {
  const canvas = document.createElement('canvas')
  canvas.width = Math.round((size.width - left - right) * devicePixelRatio)
  canvas.height = Math.round((size.height - top - bottom) * devicePixelRatio)
  const context = canvas.getContext('2d')
  context?.drawImage(
    sourceCanvas,
    -Math.round(left * devicePixelRatio),
    -Math.round(top * devicePixelRatio),
  )
  return canvasToFile(canvas, format)
}
