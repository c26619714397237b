import { ink, paper } from '@/styles/drawnColours'
import { canvasFile, loadPicture } from './canvasFile'

interface Placing {
  /** From the left edge. */
  x?: number
  /** Degrees against the clock, about the photo's top left corner. */
  rotate?: number
  /** Covers an area with copies, from the first one to these limits. */
  isRepeat?: boolean
  repeatWidth?: number
  repeatHeight?: number
  distanceX?: number
  distanceY?: number
}

export interface WatermarkText extends Placing {
  type: 'text'
  content: string
  /** A size such as "16px"; the family is always Arial. */
  font?: string
  fillStyle?: string
  shadowColor?: string
  shadowOffsetX?: number
  shadowOffsetY?: number
  /** From the photo's bottom edge up to the text's top; without it the text stands at the top edge. */
  y?: number
}

export interface WatermarkImage extends Placing {
  type: 'image'
  path: string
  /** From the top edge. */
  y?: number
  width?: number
  height?: number
}

/** Sizes and places of the items count in the screen's units: one is `devicePixelRatio` pixels. */
export interface WatermarkOptions {
  url: string
  /** The most pixels on the long side of the result. */
  maxSize?: number
  /** Makes a JPEG, many times smaller than the PNG that comes without it. */
  jpeg?: boolean
  textAlign?: CanvasTextAlign
  textBaseline?: CanvasTextBaseline
  quality?: number
  watermark: (WatermarkText | WatermarkImage)[]
}

let lastPhoto: Promise<unknown> = Promise.resolve()

/** Prints texts and pictures onto a photo, as a new file. Photos take turns: each fills the memory. */
export function printWatermark(options: WatermarkOptions) {
  const turn = lastPhoto.then(() => print(options))
  lastPhoto = turn.catch(() => undefined)
  return turn
}

/** iPhones draw no canvas of more than 4096 x 4096; rounding its sides may add some rows. */
const mostPixels = 4096 * 4090

/** The size that a canvas can hold, at most `scale` of the picture's own. */
export function shrunkSize(
  { naturalWidth: width, naturalHeight: height }: HTMLImageElement,
  most = 1,
) {
  const scale = Math.min(1, most, Math.sqrt(mostPixels / width / height))
  return { width: Math.round(width * scale), height: Math.round(height * scale) }
}

async function print({ url, maxSize, jpeg, watermark, quality, ...text }: WatermarkOptions) {
  const photo = await loadPicture(url)
  const most = maxSize && maxSize / Math.max(photo.naturalWidth, photo.naturalHeight)
  const canvas = Object.assign(document.createElement('canvas'), shrunkSize(photo, most))
  const context = canvas.getContext('2d')
  if (!context) throw new Error('No memory for the photo')
  context.scale(devicePixelRatio, devicePixelRatio)
  const area = { width: canvas.width / devicePixelRatio, height: canvas.height / devicePixelRatio }
  context.drawImage(photo, 0, 0, area.width, area.height)

  context.textBaseline = text.textBaseline ?? 'top'
  if (text.textAlign) context.textAlign = text.textAlign
  for (const item of watermark) if (item.type === 'text') drawText(context, area, item)
  for (const item of watermark) if (item.type === 'image') await drawImage(context, area, item)
  return canvasFile(canvas, { fileType: jpeg ? 'jpg' : 'png', quality })
}

interface Area {
  width: number
  height: number
}

function drawText(context: CanvasRenderingContext2D, area: Area, item: WatermarkText) {
  context.save()
  context.font = `${item.font ?? '16px'} Arial`
  context.fillStyle = item.fillStyle ?? paper
  context.shadowColor = item.shadowColor ?? ink
  // In pixels, as canvases have it: at the texts' own scale a shadow would cover small letters.
  context.shadowOffsetX = item.shadowOffsetX ?? 0
  context.shadowOffsetY = item.shadowOffsetY ?? 0
  const top = item.y === undefined ? 0 : area.height - item.y
  place(context, area, item, top, (x, y) => context.fillText(item.content, x, y))
  context.restore()
}

async function drawImage(context: CanvasRenderingContext2D, area: Area, item: WatermarkImage) {
  const image = await loadPicture(item.path).catch(() => undefined)
  // The photo matters more than a missing emblem.
  if (!image) return
  const { width = image.naturalWidth / devicePixelRatio } = item
  const { height = image.naturalHeight / devicePixelRatio } = item
  context.save()
  place(context, area, item, item.y ?? 0, (x, y) => context.drawImage(image, x, y, width, height))
  context.restore()
}

function place(
  context: CanvasRenderingContext2D,
  area: Area,
  { x = 0, rotate = 0, isRepeat, distanceX = 60, distanceY = 50, ...limits }: Placing,
  y: number,
  draw: (x: number, y: number) => void,
) {
  context.rotate((-rotate * Math.PI) / 180)
  if (!isRepeat) return draw(x, y)
  const { repeatWidth = area.width, repeatHeight = area.height } = limits
  for (let left = x; left < repeatWidth; left += distanceX)
    for (let top = y; top < repeatHeight; top += distanceY) draw(left, top)
}
