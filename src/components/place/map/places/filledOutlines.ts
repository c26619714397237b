import type { Pin, Shape } from '../engine/leafletLayers'
import { type MapRegion, ringsOf } from '../mapRecords'

/** Style of outlines on satellite images: filled with yellow, without a line. */
export const filledOutlineStyle = { stroke: false, fillColor: '#FFC44C', fillOpacity: 0.4 }

export const toFilledShapes = (outlines: MapRegion[]): Shape[] =>
  ringsOf(outlines, true).map((ring) => ({
    geometry: { type: 'Polygon', coordinates: [ring] },
    style: filledOutlineStyle,
  }))

/** Makes a pin small, so that the outlines stay visible. The highlighted pin is twice as large. */
export const shrinkPin = (pin: Pin): Pin =>
  pin.style === 'chosen' ? { ...pin, size: [40, 60], style: 'red' } : { ...pin, size: [20, 30] }
