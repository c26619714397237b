import { pureBlack, pureWhite } from '@/styles/drawnColours'
import { loadPicture, renderPhotoToFile } from './canvasFile'

interface Placement {
  /** Distance from the photo's left edge. */
  x?: number
  /** Counterclockwise angle in degrees, around the photo's top left corner. */
  rotate?: number
  /** Repeats the item across the photo, starting at its position. */
  isRepeat?: boolean
  /** End of the repetition; by default, the photo's right and bottom edges. */
  repeatWidth?: number
  repeatHeight?: number
  /** Distance between the left edges, and between the top edges, of repeated items. */
  distanceX?: number
  distanceY?: number
}

export interface WatermarkText extends Placement {
  type: 'text'
  content: string
  /** Font size such as "16px". The font family is always Arial. */
  font?: string
  fillStyle?: string
  shadowColor?: string
  shadowOffsetX?: number
  shadowOffsetY?: number
  /**
   * Distance from the photo's bottom edge up to the text's `textBaseline`, by default its top. Without `y`, the text is
   * at the photo's top edge.
   */
  y?: number
}

interface WatermarkImage extends Placement {
  type: 'image'
  /** URL of the picture. */
  path: string
  /** Distance from the photo's top edge. */
  y?: number
  width?: number
  height?: number
}

/**
 * Sizes and positions of the items are in CSS pixels. One CSS pixel is `devicePixelRatio` pixels of the photo. Shadow
 * offsets are in pixels of the photo.
 */
export interface WatermarkOptions {
  /** URL of the photo. */
  url: string
  /** Maximum length of the new photo's longer side, in pixels. */
  maxSize?: number
  /** Saves a JPEG, which is many times smaller than the default PNG. */
  jpeg?: boolean
  textAlign?: CanvasTextAlign
  textBaseline?: CanvasTextBaseline
  quality?: number
  watermark: (WatermarkText | WatermarkImage)[]
}

/** Size of the resulting photo, in CSS pixels. */
interface Area {
  width: number
  height: number
}

interface PrintOptions extends Omit<WatermarkOptions, 'watermark'> {
  /** Texts and pictures to print, or a function that returns them if they depend on the photo's size. */
  watermark: WatermarkOptions['watermark'] | ((area: Area) => WatermarkOptions['watermark'])
}

let lastJob: Promise<unknown> = Promise.resolve()

/**
 * Prints texts and pictures on a photo and returns a new file. Photos are processed one at a time, because each needs a
 * lot of memory.
 */
export function printWatermark(options: PrintOptions) {
  const job = lastJob.then(() => print(options))
  lastJob = job.catch(() => undefined)
  return job
}

async function print({
  url,
  maxSize = Infinity,
  jpeg,
  watermark,
  quality,
  ...textOptions
}: PrintOptions) {
  const photo = await loadPicture(url)
  const scale = maxSize / Math.max(photo.naturalWidth, photo.naturalHeight)
  const format = { scale, fileType: jpeg ? 'jpg' : 'png', quality }
  return renderPhotoToFile(photo, format, async (context, canvas) => {
    context.scale(devicePixelRatio, devicePixelRatio)
    const area = {
      width: canvas.width / devicePixelRatio,
      height: canvas.height / devicePixelRatio,
    }

    context.textBaseline = textOptions.textBaseline ?? 'top'
    if (textOptions.textAlign) context.textAlign = textOptions.textAlign
    const items = typeof watermark === 'function' ? watermark(area) : watermark
    for (const item of items) if (item.type === 'text') drawText(context, area, item)
    for (const item of items) if (item.type === 'image') await drawImage(context, area, item)
  })
}

function drawText(context: CanvasRenderingContext2D, area: Area, item: WatermarkText) {
  context.save()
  context.font = `${item.font ?? '16px'} Arial`
  context.fillStyle = item.fillStyle ?? pureWhite
  context.shadowColor = item.shadowColor ?? pureBlack
  // In photo pixels, because a canvas doesn't scale shadows. A scaled shadow would make small letters unreadable.
  context.shadowOffsetX = item.shadowOffsetX ?? 0
  context.shadowOffsetY = item.shadowOffsetY ?? 0
  const top = item.y === undefined ? 0 : area.height - item.y
  drawRepeated(context, area, item, top, (x, y) => context.fillText(item.content, x, y))
  context.restore()
}

async function drawImage(context: CanvasRenderingContext2D, area: Area, item: WatermarkImage) {
  const image = await loadPicture(item.path).catch(() => undefined)
  // If the picture can't be loaded, the photo is still saved without it.
  if (!image) return
  const { width = image.naturalWidth / devicePixelRatio } = item
  const { height = image.naturalHeight / devicePixelRatio } = item
  context.save()
  drawRepeated(context, area, item, item.y ?? 0, (x, y) =>
    context.drawImage(image, x, y, width, height),
  )
  context.restore()
}

function drawRepeated(
  context: CanvasRenderingContext2D,
  area: Area,
  { x = 0, rotate = 0, isRepeat, distanceX = 60, distanceY = 50, ...limits }: Placement,
  y: number,
  draw: (x: number, y: number) => void,
) {
  context.rotate((-rotate * Math.PI) / 180)
  if (!isRepeat) return draw(x, y)
  const { repeatWidth = area.width, repeatHeight = area.height } = limits
  for (let left = x; left < repeatWidth; left += distanceX)
    for (let top = y; top < repeatHeight; top += distanceY) draw(left, top)
}
