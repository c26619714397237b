import type { MapExtent } from '@/api/place/mapMarkCalls'

/** Two opposite corners of a map's view as [longitude, latitude]; the choice and order depend on the map component. */
export type Corners = [[number, number], [number, number]]

export const southWestFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [west, south],
  [east, north],
]

export const southEastFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [east, south],
  [west, north],
]
