import { type TileErrorEvent, tileLayer } from 'leaflet'
import { settings } from '@/settings'

/** Street map or satellite imagery, each with names over it. */
export type BaseMap = 'vec_w' | 'img_w'

const labelsOver = { vec_w: 'cva_w', img_w: 'cia_w' }
const [firstPause, longestPause] = [1000, 30_000]

/** Returns the tile layers of the base map and of the names over it. */
export const baseTiles = (base: BaseMap) => [base, labelsOver[base]].map(tiles)

function tiles(set: string) {
  const query = new URLSearchParams({
    SERVICE: 'WMTS',
    REQUEST: 'GetTile',
    VERSION: '1.0.0',
    LAYER: set.slice(0, 3),
    STYLE: 'default',
    TILEMATRIXSET: 'w',
    FORMAT: 'tiles',
    tk: settings.tiandituKey,
  })
  const place = 'TILEMATRIX={z}&TILEROW={y}&TILECOL={x}'
  const layer = tileLayer(`${settings.tiandituTiles}/${set}/wmts?${query}&${place}`, {
    maxNativeZoom: 18,
    maxZoom: 22,
  })
  return layer.on('tileerror', askAgain())
}

/** Requests tiles again that were lost on a weak network, with increasing pauses. */
function askAgain() {
  const pauses = new WeakMap<HTMLElement, number>()
  return ({ tile }: TileErrorEvent) => {
    const pause = pauses.get(tile) ?? firstPause
    if (pause > longestPause) return
    pauses.set(tile, pause * 2)
    const { src } = tile as HTMLImageElement
    setTimeout(() => {
      if (tile.isConnected) (tile as HTMLImageElement).src = src
    }, pause)
  }
}
