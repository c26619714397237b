import { canvasFile } from './canvasFile'
import type { Insets, Size } from './cropGeometry'

/** Quarter turns with the clock. */
export type Turns = 0 | 1 | 2 | 3

const mostBytes = 20 * 1024 * 1024

/** Why a chosen file can't be cropped; nothing when it can. */
export function pictureFault({ name, size }: File) {
  if (!/\.(png|jpe?g)$/i.test(name)) return '请上传jpg、jpeg、png类型的图片'
  if (size >= mostBytes) return `图片大小不能超过20M，当前大小${(size / 1024).toFixed(2)}KB`
  return undefined
}

export function turnedSize(picture: HTMLImageElement, turns: Turns): Size {
  const { naturalWidth: width, naturalHeight: height } = picture
  return turns % 2 ? { width: height, height: width } : { width, height }
}

/** Fills the canvas with the picture at the given size, as sharp as the screen shows it. */
export function drawTurned(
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

/** Stores the boxed part of a drawn picture. Fails for a box without width or height. */
export async function cutOut(
  drawn: HTMLCanvasElement,
  size: Size,
  { left, right, top, bottom }: Insets,
  format: { fileType: string; quality: number },
) {
  const canvas = document.createElement('canvas')
  canvas.width = Math.round((size.width - left - right) * devicePixelRatio)
  canvas.height = Math.round((size.height - top - bottom) * devicePixelRatio)
  const context = canvas.getContext('2d')
  context?.drawImage(
    drawn,
    -Math.round(left * devicePixelRatio),
    -Math.round(top * devicePixelRatio),
  )
  return canvasFile(canvas, format)
}
