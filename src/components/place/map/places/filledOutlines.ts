import type { Pin, Shape } from '../engine/mapDrawings'
import { type MapRegion, ringsOf } from '../mapRecords'

/** Outline style for satellite images: yellow, without a border. */
export const outlineFill = { stroke: false, fillColor: '#FFC44C', fillOpacity: 0.4 }

export const filledOutlines = (outlines: MapRegion[]): Shape[] =>
  ringsOf(outlines, true).map((ring) => ({
    geometry: { type: 'Polygon', coordinates: [ring] },
    style: outlineFill,
  }))

/** Makes pins small, so that the outlines stay visible. The highlighted pin is twice as large. */
export const shrinkPin = (pin: Pin): Pin =>
  pin.style === 'chosen' ? { ...pin, size: [40, 60], style: 'red' } : { ...pin, size: [20, 30] }
