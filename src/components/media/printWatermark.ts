import { ink, paper } from '@/styles/drawnColours'
import { loadPicture, redrawn } from './canvasFile'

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

interface WatermarkImage extends Placing {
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

/** The photo as it will be, in the screen's units. */
interface Area {
  width: number
  height: number
}

interface Printing extends Omit<WatermarkOptions, 'watermark'> {
  /** Texts that depend on the photo's size are laid out once it is known. */
  watermark: WatermarkOptions['watermark'] | ((area: Area) => WatermarkOptions['watermark'])
}

let lastPhoto: Promise<unknown> = Promise.resolve()

/** Prints texts and pictures onto a photo, as a new file. Photos take turns: each fills the memory. */
export function printWatermark(options: Printing) {
  const turn = lastPhoto.then(() => print(options))
  lastPhoto = turn.catch(() => undefined)
  return turn
}

async function print({ url, maxSize = Infinity, jpeg, watermark, quality, ...text }: Printing) {
  const photo = await loadPicture(url)
  const scale = maxSize / Math.max(photo.naturalWidth, photo.naturalHeight)
  const format = { scale, fileType: jpeg ? 'jpg' : 'png', quality }
  return redrawn(photo, format, async (context, canvas) => {
    context.scale(devicePixelRatio, devicePixelRatio)
    const area = {
      width: canvas.width / devicePixelRatio,
      height: canvas.height / devicePixelRatio,
    }

    context.textBaseline = text.textBaseline ?? 'top'
    if (text.textAlign) context.textAlign = text.textAlign
    const items = typeof watermark === 'function' ? watermark(area) : watermark
    for (const item of items) if (item.type === 'text') drawText(context, area, item)
    for (const item of items) if (item.type === 'image') await drawImage(context, area, item)
  })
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
