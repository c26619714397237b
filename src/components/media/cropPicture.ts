import { canvasFile } from './canvasFile'
import type { Insets, Size } from './cropGeometry'

/** Number of clockwise quarter turns. */
export type Turns = 0 | 1 | 2 | 3

const maxBytes = 20 * 1024 * 1024

/** Returns why a file can't be cropped; undefined if it can. */
export function pictureError({ name, size }: File) {
  if (!/\.(png|jpe?g)$/i.test(name)) return '请上传jpg、jpeg、png类型的图片'
  if (size >= maxBytes) return `图片大小不能超过20M，当前大小${(size / 1024).toFixed(2)}KB`
  return undefined
}

export function rotatedSize(picture: HTMLImageElement, turns: Turns): Size {
  const { naturalWidth: width, naturalHeight: height } = picture
  return turns % 2 ? { width: height, height: width } : { width, height }
}

/** Draws the rotated picture on the canvas, at the given size and in the screen's resolution. */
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

/** Saves the part of the picture inside the crop box as a file. Fails if the box has no width or height. */
export async function saveCrop(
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
  return canvasFile(canvas, format)
}
