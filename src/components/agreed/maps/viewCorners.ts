import type { MapExtent } from '@/api/place/mapMarkCalls'

/** Two opposite corners of the map view, as [longitude, latitude]. Which two depends on the component. */
export type Corners = [[number, number], [number, number]]

export const orderSouthWestFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [west, south],
  [east, north],
]

export const orderSouthEastFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [east, south],
  [west, north],
]
