import type { CaptionPrinter } from '@/components/form/upload/useCaptionedUploads'
import { printWatermark, type WatermarkText } from '@/components/media/printWatermark'
import type { LocatedPlace } from '@/device/position'
import { pureBlack, pureWhite } from '@/styles/drawnColours'
import { formatDateTime } from '@/utils/recordTimes'

/** Time and place of a survey photo, printed on it. */
interface CensusPhotoFacts {
  /** Timestamp in ms. */
  time: number
  place?: LocatedPlace
  /** Altitude in metres. */
  altitude?: string | number
}

const maxSidePx = 1500
const rowHeight = 20

/** Returns the rows of the watermark. Spaces within the labels make them equally wide. */
export function layoutCensusCaption({ time, place, altitude }: CensusPhotoFacts): WatermarkText[] {
  const texts = [
    `拍摄时间：${formatDateTime(time)}`,
    `地       点：${place?.address || '未知位置'}`,
    altitude ? `海       拔：${altitude}米` : '',
    `经       度：${place ? `${place.lon.toFixed(7)}°E` : '未知'}`,
    `纬       度：${place ? `${place.lat.toFixed(7)}°N` : '未知'}`,
  ].filter(Boolean)
  return texts.map((content, row) => ({
    type: 'text',
    content,
    font: '12px',
    fillStyle: pureWhite,
    shadowColor: pureBlack,
    shadowOffsetX: 4,
    shadowOffsetY: 4,
    x: 10,
    y: (texts.length - row) * rowHeight,
  }))
}

export const createCensusCaption =
  (facts: CensusPhotoFacts): CaptionPrinter =>
  ({ address: url }) =>
    printWatermark({ url, maxSize: maxSidePx, jpeg: true, watermark: layoutCensusCaption(facts) })
