import type { ChosenFile } from '@/device/deviceFile'
import { chooser } from '@/device/mediaChooser'
import { printWatermark, type WatermarkText } from '../../media/printWatermark'
import { maxLongSidePx } from './scaleDownPhoto'

/** Data printed on a photo. */
export interface PhotoFacts {
  taskName?: string
  address?: string
  /** Heading in degrees, used until the compass reports one. */
  direction?: number
  lon?: number
  lat?: number
}

function buildWatermarkLines(
  { taskName = '', address = '', lon, lat }: PhotoFacts,
  directionName: string,
) {
  const position =
    lon === undefined || lat === undefined ? '' : `${lon.toFixed(6)}, ${lat.toFixed(6)}`
  return [
    `项目名称: ${taskName}`,
    `拍摄地点: ${address}`,
    `方       位: ${directionName}`,
    `坐       标: ${position}`,
  ]
}

/** Takes a photo and prints `facts` on it as a watermark. */
export async function takeWatermarkedPhoto(
  facts: PhotoFacts,
  directionName: string,
  fullSize = false,
): Promise<ChosenFile | undefined> {
  const [photo] = await chooser.pickMedia({ kind: 'picture', source: 'camera' })
  if (!photo) return undefined
  // About 50 pixels in the photo on every phone, because `printWatermark` multiplies sizes by the device pixel ratio.
  const fontSize = Math.round(50 / devicePixelRatio)
  const lines = buildWatermarkLines(facts, directionName)
  const watermark = lines.map((content, line): WatermarkText => ({
    type: 'text',
    content,
    font: `${fontSize}px`,
    x: fontSize,
    y: fontSize * 1.5 * (lines.length - line),
    shadowOffsetX: 1,
    shadowOffsetY: 1,
  }))
  const maxSize = fullSize ? undefined : maxLongSidePx
  return printWatermark({ url: photo.address, maxSize, jpeg: true, quality: 0.9, watermark })
}
