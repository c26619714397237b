import { onMounted, type Ref } from 'vue'
import { fingersMoved, hold, leastScale, readableScale, type Size, type View } from './treeViewport'

/** Minimum movement of a drag, in px; anything shorter is a tap. */
const tapReach = 8

/**
 * Adds dragging and pinch zoom to a large drawing on a surface. `size` returns the unscaled size in px. `show` writes
 * the view directly to the element, so that nothing is rendered again while fingers move.
 */
export function useTreeGestures(
  surface: Readonly<Ref<HTMLElement | null>>,
  size: () => Size,
  show: (view: View) => void,
) {
  const firstScale = readableScale(
    Number.parseFloat(getComputedStyle(document.documentElement).fontSize),
  )
  let view: View = { x: 0, y: 50, scale: firstScale }
  const fingers = new Map<number, { x: number; y: number }>()
  let start = { x: 0, y: 0 }
  let moves = false

  const screen = (): Size => ({
    width: surface.value?.clientWidth ?? 0,
    height: surface.value?.clientHeight ?? 0,
  })

  function set(next: View) {
    view = hold(next, size(), screen())
    show(view)
  }

  const pointOf = ({ clientX, clientY }: MouseEvent) => {
    const { left = 0, top = 0 } = surface.value?.getBoundingClientRect() ?? {}
    return { x: clientX - left, y: clientY - top }
  }
  const held = () => [...fingers.values()].slice(0, 2)
  const least = () => leastScale(size(), screen())

  function down(event: PointerEvent) {
    if (!fingers.size) {
      moves = false
      start = pointOf(event)
    }
    fingers.set(event.pointerId, pointOf(event))
  }

  function move(event: PointerEvent) {
    if (!fingers.has(event.pointerId)) return
    const to = pointOf(event)
    const taps = fingers.size < 2 && Math.hypot(to.x - start.x, to.y - start.y) < tapReach
    if (taps && !moves) return
    moves = true
    // Not earlier: a captured pointer would take the tap away from the card under it.
    surface.value?.setPointerCapture(event.pointerId)
    const from = held()
    fingers.set(event.pointerId, to)
    set(fingersMoved(view, from, held(), least()))
  }

  const up = (event: PointerEvent) => {
    fingers.delete(event.pointerId)
  }

  /** Cancels the click at the end of a drag. */
  function click(event: MouseEvent) {
    if (moves) event.stopPropagation()
    moves = false
  }

  /** Zooms by mouse wheel, as a mouse has no second finger. */
  function wheel(event: WheelEvent) {
    event.preventDefault()
    const { x, y } = pointOf(event)
    const apart = (reach: number) => [
      { x: x - reach, y },
      { x: x + reach, y },
    ]
    set(fingersMoved(view, apart(100), apart(100 * Math.exp(-event.deltaY / 500)), least()))
  }

  onMounted(() => {
    const element = surface.value!
    element.addEventListener('pointerdown', down)
    element.addEventListener('pointermove', move)
    element.addEventListener('pointerup', up)
    element.addEventListener('pointercancel', up)
    element.addEventListener('click', click, { capture: true })
    element.addEventListener('wheel', wheel, { passive: false })
  })

  return { set, view: () => view, screen, firstScale }
}
