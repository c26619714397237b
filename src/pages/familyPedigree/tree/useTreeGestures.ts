import { onMounted, type Ref } from 'vue'
import {
  applyGesture,
  clampView,
  getInitialScale,
  getMinScale,
  type Size,
  type View,
} from './treeViewport'

/** Minimum movement of a drag with one finger, in px; anything shorter is a tap. */
const tapTolerancePx = 8

/**
 * Adds panning and zooming to a drawing that can be larger than `surface`. `getSize` returns its unscaled size in px.
 * `applyView` writes the view directly to the element, to avoid a re-render on every pointer move.
 */
export function useTreeGestures(
  surface: Readonly<Ref<HTMLElement | null>>,
  getSize: () => Size,
  applyView: (view: View) => void,
) {
  const initialScale = getInitialScale(
    Number.parseFloat(getComputedStyle(document.documentElement).fontSize),
  )
  let view: View = { x: 0, y: 50, scale: initialScale }
  const fingers = new Map<number, { x: number; y: number }>()
  let startPoint = { x: 0, y: 0 }
  let isDragging = false

  const getScreenSize = (): Size => ({
    width: surface.value?.clientWidth ?? 0,
    height: surface.value?.clientHeight ?? 0,
  })

  function setView(newView: View) {
    view = clampView(newView, getSize(), getScreenSize())
    applyView(view)
  }

  const pointOf = ({ clientX, clientY }: MouseEvent) => {
    const { left = 0, top = 0 } = surface.value?.getBoundingClientRect() ?? {}
    return { x: clientX - left, y: clientY - top }
  }
  const getTouchPoints = () => [...fingers.values()].slice(0, 2)
  const getCurrentMinScale = () => getMinScale(getSize(), getScreenSize())

  function onPointerDown(event: PointerEvent) {
    if (!fingers.size) {
      isDragging = false
      startPoint = pointOf(event)
    }
    fingers.set(event.pointerId, pointOf(event))
  }

  function onPointerMove(event: PointerEvent) {
    if (!fingers.has(event.pointerId)) return
    const to = pointOf(event)
    const isTap =
      fingers.size < 2 && Math.hypot(to.x - startPoint.x, to.y - startPoint.y) < tapTolerancePx
    if (isTap && !isDragging) return
    isDragging = true
    // The pointer is captured only while dragging, because the card below it would otherwise receive no taps.
    surface.value?.setPointerCapture(event.pointerId)
    const from = getTouchPoints()
    fingers.set(event.pointerId, to)
    setView(applyGesture(view, from, getTouchPoints(), getCurrentMinScale()))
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
    const getPointsApart = (halfDistance: number) => [
      { x: x - halfDistance, y },
      { x: x + halfDistance, y },
    ]
    setView(
      applyGesture(
        view,
        getPointsApart(100),
        getPointsApart(100 * Math.exp(-event.deltaY / 500)),
        getCurrentMinScale(),
      ),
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

  return { setView, getView: () => view, getScreenSize, initialScale }
}
