import L, { type LatLng, type PathOptions, type Polygon } from 'leaflet'
import '@geoman-io/leaflet-geoman-free'
import '@geoman-io/leaflet-geoman-free/dist/leaflet-geoman.css'
import type { LonLat } from '@/utils/coordinates'
import type { MapView } from '../MapView'

/** A long press. Geoman itself ends a ring at a tap on its first corner. */
const endOfRing = 'contextmenu'

/**
 * The user taps the corners of one ring; `drawn` gets it closed.
 * This module brings the drawing tools along: load it when drawing starts.
 */
export function drawRing(
  { leaflet }: MapView,
  style: PathOptions,
  drawn: (ring: LonLat[]) => void,
) {
  const created: L.PM.CreateEventHandler = ({ layer }) => {
    layer.remove()
    const [corners] = (layer as Polygon).getLatLngs() as [LatLng[]]
    drawn([...corners, corners[0]!].map(({ lng, lat }) => [lng, lat]))
  }
  // The tools attach themselves only to maps that are made after they came.
  L.PM.reInitLayer(leaflet as never)
  leaflet.once('pm:create', created)
  leaflet.pm.enableDraw('Polygon', {
    finishOn: endOfRing,
    tooltips: false,
    templineStyle: style,
    hintlineStyle: { ...style, dashArray: '4 6' },
    pathOptions: style,
  })
  return {
    finish: () => void leaflet.fire(endOfRing),
    cancel() {
      leaflet.off('pm:create', created)
      leaflet.pm.disableDraw()
    },
  }
}
