import { type Pixel, tileSize } from './placesTerrain'
import { type Position, type Region, regionsWithin } from './regionsSamples'

export interface Tile {
  zoom: number
  /** North-west corner, in pixels of the whole earth. */
  corner: Pixel
  /** Converts longitude and latitude to pixels on the tile. */
  toPixel: (position: Position) => Pixel
  /** Returns the regions of one level on the tile and up to `margin` pixels outside it. */
  findRegions: (level: number, margin: number) => Region[]
}

export function tileAt(zoom: number, column: number, row: number): Tile {
  const worldSize = tileSize * 2 ** zoom
  const corner: Pixel = [column * tileSize, row * tileSize]
  const toPixel = ([longitude, latitude]: Position): Pixel => {
    const sine = Math.sin((latitude * Math.PI) / 180)
    const y = 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)
    return [worldSize * (longitude / 360 + 0.5) - corner[0], worldSize * y - corner[1]]
  }
  const toPosition = (x: number, y: number): Position => [
    ((corner[0] + x) / worldSize - 0.5) * 360,
    (Math.atan(Math.sinh(Math.PI * (1 - (2 * (corner[1] + y)) / worldSize))) * 180) / Math.PI,
  ]
  const findRegions = (level: number, margin: number) => {
    const [west, north] = toPosition(-margin, -margin)
    const [east, south] = toPosition(tileSize + margin, tileSize + margin)
    return regionsWithin([west, south, east, north], level)
  }
  return { zoom, corner, toPixel, findRegions }
}
