import type { Caption } from '@/components/form/upload/useCaptionedUploads'
import { getDirectionName } from '@/components/form/upload/useHeading'
import { printWatermark, type WatermarkText } from '@/components/media/printWatermark'
import { ink, paper } from '@/styles/drawnColours'
import type { LonLat } from '@/utils/coordinates'
import { clockTime } from '@/utils/recordTimes'

/** Data printed on a photo of a place. */
interface PlacePhotoFacts {
  /** In ms. */
  time: number
  address: string
  /** Degrees; null until the compass returns a value. */
  heading: number | null
  /** GCJ-02; undefined if the position is unknown. */
  position?: LonLat
}

const titleSize = 32
const rowSize = 26
/** Distance from the photo's bottom edge to the top of the lowest row; the other rows are above it. */
const lowest = 800
const rowHeight = 30
const left = 10

const rowsOf = ({ time, address, heading, position }: PlacePhotoFacts) => [
  '项目名称：种植核查任务',
  clockTime(time),
  `拍摄地点：${address}`,
  `方位：${getDirectionName(heading) || '未知'}`,
  `坐标：${position?.map((degrees) => degrees.toFixed(6)).join(', ') ?? ''}`,
]

/** Estimates a text's width: a Chinese character is as wide as it is high, a digit about half as wide. */
const widthOf = (text: string) => [...text].reduce((sum, sign) => sum + (sign > '~' ? 1 : 0.56), 0)

/** Returns the caption rows for a photo of this size, in CSS pixels. On a small photo they shrink until all fit. */
export function placeCaptionRows(facts: PlacePhotoFacts, width: number, height: number) {
  const rows = rowsOf(facts).map((content, row) => ({
    content,
    size: row ? rowSize : titleSize,
    y: lowest + row * rowHeight,
  }))
  const widest = Math.max(...rows.map(({ content, size }) => widthOf(content) * size))
  const highest = rows.at(-1)!.y
  const scale = Math.min(1, (width - 2 * left) / widest, (height - left) / highest)
  return rows.map(({ content, size, y }) => ({ content, size: size * scale, y: y * scale }))
}

/** Returns a row as black text with a white outline, which is readable on wet soil and on the sky. */
function printedRow({
  content,
  size,
  y,
}: ReturnType<typeof placeCaptionRows>[number]): WatermarkText[] {
  const text = { type: 'text' as const, content, font: `${size}px` }
  const rim = size / 16
  const shadow = (2 * size) / rowSize
  const around = [-1, 1].flatMap((x) =>
    [-1, 1].map((up) => ({ x: left + x * rim, y: y + up * rim })),
  )
  return [
    ...around.map((at) => ({ ...text, ...at, fillStyle: paper, shadowColor: 'transparent' })),
    { ...text, x: left, y, fillStyle: ink, shadowOffsetX: shadow, shadowOffsetY: shadow },
  ]
}

export const placeCaption =
  (facts: PlacePhotoFacts): Caption =>
  ({ address: url }) =>
    printWatermark({
      url,
      jpeg: true,
      quality: 0.92,
      watermark: ({ width, height }) => placeCaptionRows(facts, width, height).flatMap(printedRow),
    })
