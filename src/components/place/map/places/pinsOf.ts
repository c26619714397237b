import type { MapPoi } from '@/api/place/mapMarkCalls'
import type { Pin } from '../engine/leafletLayers'
import { getPinPicture, pinSize } from '../engine/pinPictures'
import { pointOfPoi, toWgs84 } from '../mapRecords'

interface PinOptions {
  wgs84: boolean
  /** Id of the point whose card is shown and whose pin is highlighted; by default the first point. */
  shownId?: MapPoi['id']
  /** Id of the point whose pin the map moves into view. */
  focusedId?: MapPoi['id']
  /** Shows all labels in the same style, without highlighting one. */
  uniformPins?: boolean
  onTap?: (point: MapPoi) => void
}

/** Returns a pin for each point that has coordinates and a known kind (`iconName`). */
export function pinsOf(points: MapPoi[], options: PinOptions): Pin[] {
  const shownId = String(options.shownId ?? points[0]?.id)
  return points.flatMap((point) => {
    const coordinates = pointOfPoi(point)
    const picture = getPinPicture(point.iconName)
    if (!coordinates || !picture) return []
    const raised = String(point.id) === shownId
    const { onTap } = options
    return {
      point: toWgs84(coordinates, options.wgs84),
      picture,
      size: pinSize,
      label: point.sight,
      style: raised && !options.uniformPins ? 'chosen' : 'plain',
      raised,
      keepInView: options.focusedId !== undefined && String(point.id) === String(options.focusedId),
      onTap: onTap && (() => onTap(point)),
    }
  })
}
