import { divIcon, marker } from 'leaflet'
import type { MapView } from '@/components/place/map/engine/MapView'
import { type Degrees, pointOf } from '@/components/place/map/mapRecords'

const markerSvg = `<svg viewBox="0 0 40 40" width="40" height="40">
  <path d="M20 1 27 11H13Z" fill="#3C9CFF"/>
  <circle cx="20" cy="20" r="8" fill="#3C9CFF" stroke="#fff" stroke-width="3"/>
</svg>`

/** Returns a function that shows the user's position and heading. Without coordinates, the marker only turns. */
export function createUserMarker({ leaflet }: MapView) {
  const userMarker = marker([0, 0], {
    icon: divIcon({ html: markerSvg, className: '', iconSize: [40, 40] }),
    interactive: false,
    keyboard: false,
  })
  return (longitude?: Degrees, latitude?: Degrees, heading: Degrees = 0, follow = true) => {
    const point = pointOf(longitude, latitude)
    if (point) userMarker.setLatLng([point[1], point[0]]).addTo(leaflet)
    if (point && follow) leaflet.panTo([point[1], point[0]])
    const arrow = userMarker.getElement()?.querySelector('svg')
    if (arrow) arrow.style.transform = `rotate(${Number(heading)}deg)`
  }
}
