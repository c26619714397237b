import { toCanvas } from 'qrcode'
import { getClassLetters } from '@/components/market/trace/traceFacts'
import { loadPicture } from '@/components/media/canvasFile'
import { imageUrl } from '@/components/media/imageUrl'
import { transfer } from '@/device/transfer'
import { settings } from '@/settings'
import { posterColours as colours, pureBlack, pureWhite } from '@/styles/drawnColours'
import { cutToWidth } from './cutToWidth'
import type { ShareInfo } from './traceShareInfo'

/** Poster size in CSS pixels. The file has more pixels, so that phones can read the QR code. */
export const posterSize = { width: 310, height: 536 }
const pixelRatio = 4

/** Returns the URL that the QR code contains: the public page of a harvest. */
const getPublicTraceUrl = (harvestId: string) =>
  `${new URL(settings.publicTraceUrl, location.href).href}#/pages/traceSourceH5?harvestId=${harvestId}`

/**
 * Downloads a picture first: drawn directly from another origin, it would taint the canvas, which then can't be
 * exported.
 */
async function fetchPicture(url: string) {
  const { address: objectUrl } = await transfer.download({ url, name: 'poster-part.png' })
  return loadPicture(objectUrl).finally(() => URL.revokeObjectURL(objectUrl))
}
const fetchBackground = (name: string) =>
  fetchPicture(imageUrl(`project-plenta/businessEntity/farmManage/${name}`))

const card = { x: 21, y: 231, width: 268, height: 275 }
const centerX = 154

type Context = CanvasRenderingContext2D
type TextStyle = { size: number; colour: string; baseline?: CanvasTextBaseline; left?: boolean }

function drawText(
  context: Context,
  text: string,
  [x, y]: [number, number],
  { size, colour, baseline = 'middle', left, maxWidth }: TextStyle & { maxWidth?: number },
) {
  context.font = `${size}px ${getComputedStyle(document.body).fontFamily}`
  context.fillStyle = colour
  context.textAlign = left ? 'left' : 'center'
  context.textBaseline = baseline
  const measure = (part: string) => context.measureText(part).width
  context.fillText(maxWidth ? cutToWidth(text, maxWidth, measure) : text, x, y)
}

/** Clips everything that `draw` draws to the path that `addPath` adds. */
function drawClipped(context: Context, addPath: () => void, draw: () => void) {
  context.save()
  context.beginPath()
  addPath()
  context.clip()
  draw()
  context.restore()
}

const photoArea = { x: 120, y: 251, size: 70 }
const createCirclePath = (context: Context) => () =>
  context.arc(photoArea.x + 35, photoArea.y + 35, 35, 0, 2 * Math.PI)

function drawPhoto(context: Context, photo: HTMLImageElement) {
  const { naturalWidth: width, naturalHeight: height } = photo
  const side = Math.min(width, height)
  const sourceRect = [(width - side) / 2, (height - side) / 2, side, side] as const
  drawClipped(context, createCirclePath(context), () =>
    context.drawImage(
      photo,
      ...sourceRect,
      photoArea.x,
      photoArea.y,
      photoArea.size,
      photoArea.size,
    ),
  )
}

function drawLetters(context: Context, info: ShareInfo) {
  context.fillStyle = colours.letters
  context.beginPath()
  createCirclePath(context)()
  context.fill()
  const letters = [...getClassLetters(info)]
  letters.forEach((letter, index) => {
    const x = photoArea.x + (photoArea.size * (index + 1)) / (letters.length + 1)
    drawText(context, letter, [x, 286], { size: 20, colour: pureWhite })
  })
}

/** Draws the poster of a harvest. Fails if one of its background images can't be loaded. */
export async function drawPoster(canvas: HTMLCanvasElement, info: ShareInfo) {
  const [background, cardBackground, labelBackground, photo, qrCode] = await Promise.all([
    fetchBackground('poster_bg.png'),
    fetchBackground('con_box_bg.png'),
    fetchBackground('title_bg.png'),
    info.image ? fetchPicture(info.image).catch(console.warn) : undefined,
    toCanvas(getPublicTraceUrl(info.harvestId), {
      errorCorrectionLevel: 'L',
      width: 50 * pixelRatio,
      margin: 2,
      color: { dark: pureBlack, light: pureWhite },
    }),
  ])
  canvas.width = posterSize.width * pixelRatio
  canvas.height = posterSize.height * pixelRatio
  const context = canvas.getContext('2d')!
  context.scale(pixelRatio, pixelRatio)

  context.drawImage(background, 0, 0, posterSize.width, posterSize.height)
  const { x, y, width, height } = card
  drawClipped(
    context,
    () => {
      // Older web views don't support `roundRect`.
      if ('roundRect' in context) context.roundRect(x, y, width, height, 6)
      else (context as Context).rect(x, y, width, height)
    },
    () => context.drawImage(cardBackground, x, y, width, height),
  )

  if (photo) drawPhoto(context, photo)
  else drawLetters(context, info)
  const nameStyle = { size: 14, colour: colours.text, maxWidth: 200 }
  if (photo) drawText(context, info.name, [centerX, 343], { ...nameStyle, baseline: 'alphabetic' })
  else drawText(context, info.name, [centerX, 337], nameStyle)

  context.drawImage(labelBackground, 90, 355, 130, 22)
  drawText(context, '全程可追溯', [centerX, 364], { size: 12, colour: pureWhite })
  const hintStyle = { size: 12, colour: colours.hint }
  drawText(context, '不使用转基因品种，还原食物本来的味道', [centerX, 401], hintStyle)

  context.lineWidth = 1
  context.strokeStyle = colours.dashes
  context.setLineDash([10, 10])
  context.beginPath()
  context.moveTo(37, 421)
  context.lineTo(273, 421)
  context.stroke()
  context.setLineDash([])

  drawText(context, info.jyztmc, [36, 445], {
    size: 13,
    colour: colours.text,
    left: true,
    maxWidth: 156,
  })
  context.strokeStyle = colours.frame
  context.strokeRect(37, 465, 152, 20)
  drawText(context, '长按识别二维码查看详情', [45, 475], { ...hintStyle, left: true })
  // No smoothing: a QR code with blurred edges is hard to read.
  context.imageSmoothingEnabled = false
  context.drawImage(qrCode, 215, 437, 50, 50)
}
