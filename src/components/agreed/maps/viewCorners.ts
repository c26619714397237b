import type { MapExtent } from '@/api/place/mapMarkCalls'

/** Two opposite corners of the map view, as [longitude, latitude]. Each map component has its own pair and order. */
export type Corners = [[number, number], [number, number]]

export const southWestFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [west, south],
  [east, north],
]

export const southEastFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [east, south],
  [west, north],
]
