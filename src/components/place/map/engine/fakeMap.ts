import { vi } from 'vitest'
import type { MapExtent } from '@/api/place/mapMarkCalls'
import type { LonLat } from '@/utils/coordinates'
import type { Pin, Shape } from './leafletLayers'
import type { MapOptions } from './MapView'

/** Mock of `MapView` for tests: `vi.mock('./engine/MapView', () => import('./engine/fakeMap'))`. */
export const map = {
  centre: [112.95, 28.2] as LonLat,
  extent: [
    [112, 29],
    [113, 28],
  ] as MapExtent,
  moveTo: vi.fn<(centre: LonLat, zoom?: number) => void>(),
  fit: vi.fn<(points: LonLat[]) => void>(),
  showBase: vi.fn(),
  showPins: vi.fn<(pins: Pin[], group?: string) => void>(),
  showShapes: vi.fn<(shapes: Shape[], group?: string) => void>(),
  showOutlines: vi.fn<(rings: LonLat[][]) => void>(),
  panTo: vi.fn<(to: LonLat) => void>(),
  setCoveredHeight: vi.fn(),
  onTap: vi.fn<(listener: (at: LonLat) => void) => void>(),
  waitUntilStill: vi.fn<() => Promise<void>>(),
  setDoubleTapZoom: vi.fn<(on: boolean) => void>(),
  destroy: vi.fn(),
  onMove(listener: (byUser: boolean) => void) {
    map.moveByUser = (to = map.centre) => {
      map.centre = to
      listener(true)
    }
  },
  moveByUser: (_to?: LonLat) => {},
  leaflet: {
    on(name: string, listener: (event?: unknown) => void) {
      listeners[name] = listener
      return map.leaflet
    },
  },
  tap([lng, lat]: LonLat) {
    listeners.click?.({ latlng: { wrap: () => ({ lng, lat }) } })
  },
  longPress: () => listeners.contextmenu?.(),
}
const listeners: Partial<Record<string, (event?: unknown) => void>> = {}

export function MapView(_: HTMLElement, { centre }: MapOptions) {
  map.centre = centre
  return map
}
