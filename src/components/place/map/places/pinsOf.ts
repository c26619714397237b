import type { MapPoi } from '@/api/place/mapMarkCalls'
import type { Pin } from '../engine/mapDrawings'
import { pinPicture, pinSize } from '../engine/pinPictures'
import { poiPoint, toWgs84 } from '../mapRecords'

interface PinRules {
  wgs84: boolean
  /** Id of the point whose card is shown and whose pin is highlighted; by default the first point. */
  shownId?: MapPoi['id']
  /** Id of the point that the map keeps in view. */
  swipedId?: MapPoi['id']
  /** Shows all labels in the same style. */
  uniformPins?: boolean
  onTap?: (point: MapPoi) => void
}

/** Returns a pin for each point that has coordinates and a known icon. */
export function pinsOf(points: MapPoi[], rules: PinRules): Pin[] {
  const shownId = String(rules.shownId ?? points[0]?.id)
  return points.flatMap((point) => {
    const at = poiPoint(point)
    const picture = pinPicture(point.iconName)
    if (!at || !picture) return []
    const raised = String(point.id) === shownId
    const { onTap } = rules
    return {
      at: toWgs84(at, rules.wgs84),
      picture,
      size: pinSize,
      label: point.sight,
      style: raised && !rules.uniformPins ? 'chosen' : 'plain',
      raised,
      keepInView: rules.swipedId !== undefined && String(point.id) === String(rules.swipedId),
      onTap: onTap && (() => onTap(point)),
    }
  })
}
