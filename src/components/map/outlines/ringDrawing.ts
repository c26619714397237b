/*
 * Lets the user draw one ring at a time and collects them in `rings`. `draw` loads the tool, which
 * hands a finished ring to `drawn`. An effect redraws the rings when they or the view change.
 */
import type { PathOptions } from 'leaflet'
import { onBeforeUnmount, type Ref, shallowRef, watchEffect } from 'vue'
import { toast } from '@/app/messages'
import type { LonLat } from '@/utils/coordinates'
import type { MapView } from '../MapView'

/** The rings that the user has drawn on a map, each closed by its first corner. */
export function useRingDrawing(view: Ref<MapView | undefined>, style: PathOptions) {
  const rings = shallowRef<LonLat[][]>([])
  const drawing = shallowRef(false)
  let tool: { finish: () => void; cancel: () => void } | undefined

  function drawn(ring: LonLat[]) {
    drawing.value = false
    rings.value = [...rings.value, ring]
  }

  async function draw() {
    if (drawing.value || !view.value) return
    drawing.value = true
    const tools = await import('./drawRing').catch(() => undefined)
    // After draw, clear and draw during one load, both calls resume here: the second ends the tool
    // of the first.
    tool?.cancel()
    // `clear` may have run during the import; `drawing` is then false and no tool starts.
    if (tools && drawing.value) tool = tools.drawRing(view.value, style, drawn)
    if (tools) return
    drawing.value = false
    toast('绘制工具没能打开，请检查网络后重试')
  }

  function clear() {
    tool?.cancel()
    drawing.value = false
    rings.value = []
  }
  onBeforeUnmount(clear)

  watchEffect(() => {
    const shapes = rings.value.map((ring) => ({
      geometry: { type: 'Polygon' as const, coordinates: [ring] },
      style,
    }))
    view.value?.showShapes(shapes, 'drawn')
  })

  return { rings, drawing, draw, finish: () => tool?.finish(), clear }
}
