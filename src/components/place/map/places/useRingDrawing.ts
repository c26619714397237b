import type { LeafletMouseEvent, PathOptions } from 'leaflet'
import { computed, type Ref, shallowRef, watch, watchEffect } from 'vue'
import { toast } from '@/app/messages'
import type { LonLat } from '@/utils/coordinates'
import type { Shape } from '../engine/leafletLayers'
import type { MapView } from '../engine/MapView'
import { roundPoint } from '../mapRecords'

const closeRing = (vertices: LonLat[]) => [...vertices, ...vertices.slice(0, 1)]

/**
 * Lets the user draw rings: a tap adds a vertex, a long press ends the ring. `rings` holds the finished rings, each
 * closed by its first vertex.
 */
export function useRingDrawing(view: Ref<MapView | undefined>, style: PathOptions) {
  const rings = shallowRef<LonLat[][]>([])
  const vertices = shallowRef<LonLat[]>()
  const isDrawing = computed(() => !!vertices.value)
  /** Whether the user has drawn something that would be lost on leaving the page. */
  const hasDrawing = computed(() => rings.value.length > 0 || !!vertices.value?.length)

  const startRing = () => void (vertices.value ??= [])

  function clear() {
    vertices.value = undefined
    rings.value = []
  }

  function addVertex({ latlng }: LeafletMouseEvent) {
    const { lng, lat } = latlng.wrap()
    if (vertices.value) vertices.value = [...vertices.value, roundPoint([lng, lat])]
  }

  const undo = () => void (vertices.value = vertices.value?.slice(0, -1))

  function finish() {
    if (!vertices.value) return
    const count = vertices.value.length
    if (count && count < 3) return toast('请至少点选三个位置')
    if (count) rings.value = [...rings.value, closeRing(vertices.value)]
    vertices.value = undefined
  }

  watch(view, (map) => map?.leaflet.on('click', addVertex).on('contextmenu', finish))
  // While the user draws, a double tap adds two vertices instead of zooming.
  watchEffect(() => view.value?.setDoubleTapZoom(!isDrawing.value))
  watchEffect(() => {
    const points = vertices.value ?? []
    const visibleRings = points.length ? [...rings.value, closeRing(points)] : rings.value
    const shapes: Shape[] = [
      ...visibleRings.map((ring) => ({
        geometry: { type: 'Polygon' as const, coordinates: [ring] },
        style,
      })),
      ...points.map((point) => ({
        geometry: { type: 'Point' as const, coordinates: point },
        style: { ...style, fillOpacity: 1 },
      })),
    ]
    view.value?.showShapes(shapes, 'drawn')
  })

  return { rings, isDrawing, hasDrawing, startRing, undo, finish, clear }
}
