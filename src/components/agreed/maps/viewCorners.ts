import type { MapExtent } from '@/api/place/mapMarkCalls'

/** Two corners of a map's view as [longitude, latitude]. Which two, and in what order, differs. */
export type Corners = [[number, number], [number, number]]

export const southWestFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [west, south],
  [east, north],
]

export const southEastFirst = ([[west, north], [east, south]]: MapExtent): Corners => [
  [east, south],
  [west, north],
]
