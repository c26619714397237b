import { onMounted, type Ref } from 'vue'
import {
  applyGesture,
  clampView,
  getInitialScale,
  getMinScale,
  type Size,
  type View,
} from './treeViewport'

/** Minimum movement of a drag, in px; anything shorter is a tap. */
const tapTolerancePx = 8

/**
 * Adds dragging and pinch zoom to a large drawing on a surface. `size` returns the unscaled size in px. `show` writes
 * the view directly to the element, so that nothing is rendered again while fingers move.
 */
export function useTreeGestures(
  surface: Readonly<Ref<HTMLElement | null>>,
  size: () => Size,
  show: (view: View) => void,
) {
  const firstScale = getInitialScale(
    Number.parseFloat(getComputedStyle(document.documentElement).fontSize),
  )
  let view: View = { x: 0, y: 50, scale: firstScale }
  const fingers = new Map<number, { x: number; y: number }>()
  let start = { x: 0, y: 0 }
  let isDragging = false

  const screen = (): Size => ({
    width: surface.value?.clientWidth ?? 0,
    height: surface.value?.clientHeight ?? 0,
  })

  function set(next: View) {
    view = clampView(next, size(), screen())
    show(view)
  }

  const pointOf = ({ clientX, clientY }: MouseEvent) => {
    const { left = 0, top = 0 } = surface.value?.getBoundingClientRect() ?? {}
    return { x: clientX - left, y: clientY - top }
  }
  const getTouchPoints = () => [...fingers.values()].slice(0, 2)
  const currentMinScale = () => getMinScale(size(), screen())

  function onPointerDown(event: PointerEvent) {
    if (!fingers.size) {
      isDragging = false
      start = pointOf(event)
    }
    fingers.set(event.pointerId, pointOf(event))
  }

  function onPointerMove(event: PointerEvent) {
    if (!fingers.has(event.pointerId)) return
    const to = pointOf(event)
    const taps = fingers.size < 2 && Math.hypot(to.x - start.x, to.y - start.y) < tapTolerancePx
    if (taps && !isDragging) return
    isDragging = true
    // Captured only while dragging: otherwise the card below would not receive taps.
    surface.value?.setPointerCapture(event.pointerId)
    const from = getTouchPoints()
    fingers.set(event.pointerId, to)
    set(applyGesture(view, from, getTouchPoints(), currentMinScale()))
  }

  const onPointerUp = (event: PointerEvent) => {
    fingers.delete(event.pointerId)
  }

  /** Cancels the click at the end of a drag. */
  function onClick(event: MouseEvent) {
    if (isDragging) event.stopPropagation()
    isDragging = false
  }

  /** Zooms by mouse wheel, as a mouse has no second finger. */
  function onWheel(event: WheelEvent) {
    event.preventDefault()
    const { x, y } = pointOf(event)
    const apart = (reach: number) => [
      { x: x - reach, y },
      { x: x + reach, y },
    ]
    set(
      applyGesture(view, apart(100), apart(100 * Math.exp(-event.deltaY / 500)), currentMinScale()),
    )
  }

  onMounted(() => {
    const element = surface.value!
    element.addEventListener('pointerdown', onPointerDown)
    element.addEventListener('pointermove', onPointerMove)
    element.addEventListener('pointerup', onPointerUp)
    element.addEventListener('pointercancel', onPointerUp)
    element.addEventListener('click', onClick, { capture: true })
    element.addEventListener('wheel', onWheel, { passive: false })
  })

  return { set, view: () => view, screen, firstScale }
}
