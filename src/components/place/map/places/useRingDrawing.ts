import type { LeafletMouseEvent, PathOptions } from 'leaflet'
import { computed, type Ref, shallowRef, watch, watchEffect } from 'vue'
import { toast } from '@/app/messages'
import type { LonLat } from '@/utils/coordinates'
import type { Shape } from '../engine/mapDrawings'
import type { MapView } from '../engine/MapView'
import { roundPoint } from '../mapRecords'

const closeRing = (corners: LonLat[]) => [...corners, ...corners.slice(0, 1)]

/**
 * Lets the user draw rings: a tap adds a vertex, a long press ends the ring. `rings` holds the finished rings, each
 * closed by its first vertex.
 */
export function useRingDrawing(view: Ref<MapView | undefined>, style: PathOptions) {
  const rings = shallowRef<LonLat[][]>([])
  const corners = shallowRef<LonLat[]>()
  const drawing = computed(() => !!corners.value)
  /** Whether leaving would lose a drawing. */
  const holdsWork = computed(() => rings.value.length > 0 || !!corners.value?.length)

  const draw = () => void (corners.value ??= [])

  function clear() {
    corners.value = undefined
    rings.value = []
  }

  function addCorner({ latlng }: LeafletMouseEvent) {
    const { lng, lat } = latlng.wrap()
    if (corners.value) corners.value = [...corners.value, roundPoint([lng, lat])]
  }

  const undo = () => void (corners.value = corners.value?.slice(0, -1))

  function finish() {
    if (!corners.value) return
    const count = corners.value.length
    if (count && count < 3) return toast('请至少点选三个位置')
    if (count) rings.value = [...rings.value, closeRing(corners.value)]
    corners.value = undefined
  }

  watch(view, (map) => map?.leaflet.on('click', addCorner).on('contextmenu', finish))
  // When drawing, a double tap adds two vertices.
  watchEffect(() => view.value?.zoomByDoubleTap(!drawing.value))
  watchEffect(() => {
    const dots = corners.value ?? []
    const drawn = dots.length ? [...rings.value, closeRing(dots)] : rings.value
    const shapes: Shape[] = [
      ...drawn.map((ring) => ({
        geometry: { type: 'Polygon' as const, coordinates: [ring] },
        style,
      })),
      ...dots.map((dot) => ({
        geometry: { type: 'Point' as const, coordinates: dot },
        style: { ...style, fillOpacity: 1 },
      })),
    ]
    view.value?.showShapes(shapes, 'drawn')
  })

  return { rings, drawing, holdsWork, draw, undo, finish, clear }
}
