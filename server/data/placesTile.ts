import { type Pixel, tileSize } from './placesTerrain'
import { type Position, type Region, regionsWithin } from './regionsSamples'

export interface Tile {
  zoom: number
  /** North-west corner, in pixels of the whole earth. */
  corner: Pixel
  /** Converts a position to pixels on the tile. */
  spot: (position: Position) => Pixel
  /** Returns a level's regions on the tile and up to `around` pixels outside it. */
  regions: (level: number, around: number) => Region[]
}

export function tileAt(zoom: number, column: number, row: number): Tile {
  const world = tileSize * 2 ** zoom
  const corner: Pixel = [column * tileSize, row * tileSize]
  const spot = ([longitude, latitude]: Position): Pixel => {
    const sine = Math.sin((latitude * Math.PI) / 180)
    const y = 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)
    return [world * (longitude / 360 + 0.5) - corner[0], world * y - corner[1]]
  }
  const toPosition = (x: number, y: number): Position => [
    ((corner[0] + x) / world - 0.5) * 360,
    (Math.atan(Math.sinh(Math.PI * (1 - (2 * (corner[1] + y)) / world))) * 180) / Math.PI,
  ]
  const regions = (level: number, around: number) => {
    const [west, north] = toPosition(-around, -around)
    const [east, south] = toPosition(tileSize + around, tileSize + around)
    return regionsWithin([west, south, east, north], level)
  }
  return { zoom, corner, spot, regions }
}
