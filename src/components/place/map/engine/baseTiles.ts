import { type TileErrorEvent, tileLayer } from 'leaflet'
import { settings } from '@/settings'

/** Street map or satellite imagery, each with names over it. */
export type BaseMap = 'vec_w' | 'img_w'

const labelLayers = { vec_w: 'cva_w', img_w: 'cia_w' }
const [firstDelayMs, maxDelayMs] = [1000, 30_000]

/** Returns the tile layers of the base map and of the names over it. */
export const baseTiles = (base: BaseMap) => [base, labelLayers[base]].map(createTileLayer)

function createTileLayer(set: string) {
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
  const tileQuery = 'TILEMATRIX={z}&TILEROW={y}&TILECOL={x}'
  const layer = tileLayer(`${settings.tiandituTiles}/${set}/wmts?${query}&${tileQuery}`, {
    maxNativeZoom: 18,
    maxZoom: 22,
  })
  return layer.on('tileerror', retryLostTiles())
}

/** Retries tiles that failed on a weak network, with increasing delays. */
function retryLostTiles() {
  const delays = new WeakMap<HTMLElement, number>()
  return ({ tile }: TileErrorEvent) => {
    const delayMs = delays.get(tile) ?? firstDelayMs
    if (delayMs > maxDelayMs) return
    delays.set(tile, delayMs * 2)
    const { src } = tile as HTMLImageElement
    setTimeout(() => {
      if (tile.isConnected) (tile as HTMLImageElement).src = src
    }, delayMs)
  }
}
