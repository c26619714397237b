import type { MapPoi } from '@/api/place/mapMarkCalls'
import type { Pin } from '../engine/mapDrawings'
import { pinPicture, pinSize } from '../engine/pinPictures'
import { ontoMap, poiPoint } from '../mapRecords'

interface PinRules {
  wgs84: boolean
  /** Id of the point whose card is showing; without one, the first point stands out. */
  shownId?: MapPoi['id']
  /** Id of the point that the map keeps in sight. */
  swipedId?: MapPoi['id']
  /** Labels all look alike. */
  alike?: boolean
  tapped?: (point: MapPoi) => void
}

/** The pins of the points that have a place and a known kind. */
export function pinsOf(points: MapPoi[], rules: PinRules): Pin[] {
  const shownId = String(rules.shownId ?? points[0]?.id)
  return points.flatMap((point) => {
    const at = poiPoint(point)
    const picture = pinPicture(point.iconName)
    if (!at || !picture) return []
    const raised = String(point.id) === shownId
    const { tapped } = rules
    return {
      at: ontoMap(at, rules.wgs84),
      picture,
      size: pinSize,
      label: point.sight,
      look: raised && !rules.alike ? 'chosen' : 'plain',
      raised,
      chosen: rules.swipedId !== undefined && String(point.id) === String(rules.swipedId),
      tapped: tapped && (() => tapped(point)),
    }
  })
}
