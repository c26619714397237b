import { type TileErrorEvent, tileLayer } from 'leaflet'
import { settings } from '@/settings'

/** Base map: street map ("vec_w") or satellite images ("img_w"). */
export type BaseMap = 'vec_w' | 'img_w'

const labelLayers = { vec_w: 'cva_w', img_w: 'cia_w' }
const [firstDelayMs, maxDelayMs] = [1000, 30_000]

/** Returns two tile layers: the base map, and the place names on top of it. */
export const createBaseTiles = (base: BaseMap) => [base, labelLayers[base]].map(createTileLayer)

function createTileLayer(layerSet: string) {
  const query = new URLSearchParams({
    SERVICE: 'WMTS',
    REQUEST: 'GetTile',
    VERSION: '1.0.0',
    LAYER: layerSet.slice(0, 3),
    STYLE: 'default',
    TILEMATRIXSET: 'w',
    FORMAT: 'tiles',
    tk: settings.tiandituKey,
  })
  const tileQuery = 'TILEMATRIX={z}&TILEROW={y}&TILECOL={x}'
  const layer = tileLayer(`${settings.tiandituTiles}/${layerSet}/wmts?${query}&${tileQuery}`, {
    maxNativeZoom: 18,
    maxZoom: 22,
  })
  return layer.on('tileerror', handleTileError)
}

/** Delay in ms before the next request for a tile that has failed. */
const nextDelays = new WeakMap<HTMLElement, number>()

/** Requests a failed tile again up to five times, with increasing delays. */
function handleTileError({ tile }: TileErrorEvent) {
  const delayMs = nextDelays.get(tile) ?? firstDelayMs
  if (delayMs > maxDelayMs) return
  nextDelays.set(tile, delayMs * 2)
  setTimeout(() => {
    // `retryFailedTiles` may have requested the tile meanwhile.
    if (tile.isConnected && nextDelays.get(tile) === delayMs * 2) requestAgain(tile)
  }, delayMs)
}

function requestAgain(tile: HTMLElement) {
  const { src } = tile as HTMLImageElement
  if (src) (tile as HTMLImageElement).src = src
}

const findMissingTiles = (map: HTMLElement) =>
  map.querySelectorAll<HTMLImageElement>('.leaflet-tile:not(.leaflet-tile-loaded)')

/** Requests all failed tiles of a map again at once, also those that were given up. */
export function retryFailedTiles(map: HTMLElement) {
  for (const tile of findMissingTiles(map)) if (nextDelays.delete(tile)) requestAgain(tile)
}

/** Stops the tiles that are still loading: on a weak network, they would delay the page that covers the map. */
export function pauseTiles(map: HTMLElement) {
  for (const tile of findMissingTiles(map)) {
    if (tile.src) tile.dataset.url = tile.src
    tile.removeAttribute('src')
  }
}

export function resumeTiles(map: HTMLElement) {
  for (const tile of findMissingTiles(map)) tile.src ||= tile.dataset.url ?? ''
}
