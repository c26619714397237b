import type { Pin, Shape } from '../engine/mapDrawings'
import { type MapRegion, ringsOf } from '../mapRecords'

/** Over satellite pictures: yellow, and without an edge. */
export const outlineFill = { stroke: false, fillColor: '#FFC44C', fillOpacity: 0.4 }

export const filledOutlines = (outlines: MapRegion[]): Shape[] =>
  ringsOf(outlines, true).map((ring) => ({
    geometry: { type: 'Polygon', coordinates: [ring] },
    style: outlineFill,
  }))

/** Small pins, so that the outlines are seen. The one that stands out is twice as large. */
export const smallPin = (pin: Pin): Pin =>
  pin.look === 'chosen' ? { ...pin, size: [40, 60], look: 'red' } : { ...pin, size: [20, 30] }
