import type { CaptionPrinter } from '@/components/form/upload/useCaptionedUploads'
import { getDirectionName } from '@/components/form/upload/useHeading'
import { printWatermark, type WatermarkText } from '@/components/media/printWatermark'
import { pureBlack, pureWhite } from '@/styles/drawnColours'
import type { LonLat } from '@/utils/coordinates'
import { formatDateTime } from '@/utils/recordTimes'

/** Data printed on a photo of a place. */
interface PlacePhotoFacts {
  /** Timestamp in ms. */
  time: number
  address: string
  /** Compass heading in degrees; null if unknown. */
  heading: number | null
  /** GCJ-02; undefined if the position is unknown. */
  position?: LonLat
}

const titleSize = 32
const rowSize = 26
/** Distance from the photo's bottom edge to the top of the lowest row; the other rows are above it. */
const lowestRowOffset = 800
const rowHeight = 30
const leftMargin = 10

const getCaptionLines = ({ time, address, heading, position }: PlacePhotoFacts) => [
  '项目名称：种植核查任务',
  formatDateTime(time),
  `拍摄地点：${address}`,
  `方位：${getDirectionName(heading) || '未知'}`,
  `坐标：${position?.map((degrees) => degrees.toFixed(6)).join(', ') ?? ''}`,
]

/** Estimates a text's width as a multiple of its font size: 1 per Chinese character, about half for a digit. */
const estimateWidth = (text: string) =>
  [...text].reduce((sum, char) => sum + (char > '~' ? 1 : 0.56), 0)

/** Returns the caption rows for a photo of this size, in CSS pixels. On a small photo they shrink until all fit. */
export function layoutCaptionRows(facts: PlacePhotoFacts, width: number, height: number) {
  const rows = getCaptionLines(facts).map((content, row) => ({
    content,
    size: row ? rowSize : titleSize,
    y: lowestRowOffset + row * rowHeight,
  }))
  const maxRowWidth = Math.max(...rows.map(({ content, size }) => estimateWidth(content) * size))
  const maxRowY = rows.at(-1)!.y
  const scale = Math.min(1, (width - 2 * leftMargin) / maxRowWidth, (height - leftMargin) / maxRowY)
  return rows.map(({ content, size, y }) => ({ content, size: size * scale, y: y * scale }))
}

/** Returns a row as black text with a white outline, which is readable on wet soil and on the sky. */
function createWatermarkTexts({
  content,
  size,
  y,
}: ReturnType<typeof layoutCaptionRows>[number]): WatermarkText[] {
  const text = { type: 'text' as const, content, font: `${size}px` }
  const outlineWidth = size / 16
  const shadowOffset = (2 * size) / rowSize
  const outlinePositions = [-1, 1].flatMap((x) =>
    [-1, 1].map((up) => ({ x: leftMargin + x * outlineWidth, y: y + up * outlineWidth })),
  )
  return [
    ...outlinePositions.map((at) => ({
      ...text,
      ...at,
      fillStyle: pureWhite,
      shadowColor: 'transparent',
    })),
    {
      ...text,
      x: leftMargin,
      y,
      fillStyle: pureBlack,
      shadowOffsetX: shadowOffset,
      shadowOffsetY: shadowOffset,
    },
  ]
}

export const createPlaceCaption =
  (facts: PlacePhotoFacts): CaptionPrinter =>
  ({ address: url }) =>
    printWatermark({
      url,
      jpeg: true,
      quality: 0.92,
      watermark: ({ width, height }) =>
        layoutCaptionRows(facts, width, height).flatMap(createWatermarkTexts),
    })
