import { printWatermark, type WatermarkText } from '@/components/media/photoWatermark'
import type { ChosenFile } from '@/device/deviceFile'
import { watermarkCamera } from '@/device/watermarkCamera'
import { longestSide } from './smallerPhoto'

/** What is printed on a photo. */
export interface PhotoFacts {
  taskName?: string
  address?: string
  /** Degrees; holds until the compass tells its own. */
  direction?: number
  lon?: number
  lat?: number
}

export function watermarkOf({ taskName = '', address = '', lon, lat }: PhotoFacts, side: string) {
  const position =
    lon === undefined || lat === undefined ? '' : `${lon.toFixed(6)}, ${lat.toFixed(6)}`
  return {
    title: `项目名称: ${taskName}`,
    rows: [
      { label: '拍摄地点', content: address },
      { label: '方       位', content: side },
      { label: '坐       标', content: position },
    ],
  }
}

/** Takes a photo with its facts printed on it, by the app itself where the camera can't. */
export async function takeMarkedPhoto(
  facts: PhotoFacts,
  side: string,
  fullSize = false,
): Promise<ChosenFile | undefined> {
  const { title, rows } = watermarkOf(facts, side)
  const photo = await watermarkCamera.take({ title, rows })
  if (!photo || photo.marked) return photo
  // As large on every screen: the sizes count in the screen's units.
  const size = Math.round(50 / devicePixelRatio)
  const lines = [title, ...rows.map(({ label, content }) => `${label}: ${content}`)]
  const watermark = lines.map((content, line): WatermarkText => ({
    type: 'text',
    content,
    font: `${size}px`,
    x: size,
    y: size * 1.5 * (lines.length - line),
    shadowOffsetX: 1,
    shadowOffsetY: 1,
  }))
  const maxSize = fullSize ? undefined : longestSide
  return printWatermark({ url: photo.address, maxSize, jpeg: true, quality: 0.9, watermark })
}
