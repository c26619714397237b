import { computed, onBeforeUnmount, ref, watch } from 'vue'

export type IndicatorMode = 'default' | 'circle' | 'index' | 'round' | 'number'
export type IndicatorPosition =
  'bottomLeft' | 'bottomCenter' | 'bottomRight' | 'topLeft' | 'topCenter' | 'topRight'

interface Carousel {
  count: number
  /** Number of slides that are visible at the same time. */
  slidesPerView: number
  /** Shows the first slide again after the last one. */
  circular: boolean
  vertical: boolean
  /** Duration of a transition, in ms. */
  durationMs: number
}

const remainder = (value: number, divisor: number) => ((value % divisor) + divisor) % divisor

/** Returns the distance between a slide and the first visible position, in slides. */
export function slideOffset(
  index: number,
  position: number,
  { count, slidesPerView, circular }: Carousel,
) {
  if (!circular || count <= slidesPerView) return index - position
  // Places each slide on the side where it is closer to the visible slides.
  const slidesBeforeView = (count - slidesPerView + 1) / 2
  return remainder(index - position + slidesBeforeView, count) - slidesBeforeView
}

/**
 * Returns the position that the carousel snaps to when the finger is lifted. A flick moves it by one slide. `speed` is
 * in px per ms.
 */
const getRestPosition = (start: number, position: number, speed: number) =>
  Math.abs(speed) > 0.25 && Math.abs(position - start) < 1
    ? start - Math.sign(speed)
    : Math.round(position)

/** State of a carousel whose slides follow the finger and snap into place. */
export function useCarousel(
  carousel: () => Carousel,
  startIndex: number,
  onChange: (index: number) => void,
  onFinish: (index: number) => void,
) {
  /** Scroll position, in slides. In a circular carousel, it keeps increasing after the last slide. */
  const position = ref(startIndex)
  const activeIndex = ref(startIndex)
  /** End position of the current animation. A flick during the animation starts from it. */
  let targetPosition = startIndex
  let frameRequestId = 0

  const lastPosition = computed(() => Math.max(0, carousel().count - carousel().slidesPerView))
  const isCircular = computed(() => carousel().circular && lastPosition.value > 0)
  const clampPosition = (value: number) => Math.max(0, Math.min(value, lastPosition.value))

  function moveTo(newPosition: number) {
    cancelAnimationFrame(frameRequestId)
    targetPosition = isCircular.value ? newPosition : clampPosition(newPosition)
    const index = isCircular.value ? remainder(targetPosition, carousel().count) : targetPosition
    if (index !== activeIndex.value) {
      activeIndex.value = index
      onChange(index)
    }
    const startPosition = position.value
    if (startPosition === targetPosition) return
    const endPosition = targetPosition
    const startTime = performance.now()
    const prefersReducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches
    const durationMs = prefersReducedMotion ? 0 : carousel().durationMs
    const step = (now: number) => {
      const progress = durationMs ? Math.min(1, Math.max(0, now - startTime) / durationMs) : 1
      position.value = endPosition - (endPosition - startPosition) * (1 - progress) ** 3
      if (progress < 1) frameRequestId = requestAnimationFrame(step)
      else onFinish(index)
    }
    frameRequestId = requestAnimationFrame(step)
  }

  /** Moves to a slide in the shorter direction. */
  function goTo(index: number) {
    const { count } = carousel()
    const slideDelta = index - activeIndex.value
    const shortestDelta = isCircular.value
      ? remainder(slideDelta + count / 2, count) - count / 2
      : slideDelta
    moveTo(targetPosition + shortestDelta)
  }

  let drag:
    | {
        pointerId: number
        x: number
        y: number
        startTime: number
        startPosition: number
        isMoving: boolean
      }
    | undefined
  /** Whether the user has dragged the slides. With a mouse, a drag ends with a click, which must not count as a tap. */
  let wasDragged = false

  function press(event: PointerEvent) {
    wasDragged = false
    if (drag || event.button > 0 || lastPosition.value === 0 || isOnPlayerControls(event)) return
    cancelAnimationFrame(frameRequestId)
    const { pointerId, clientX: x, clientY: y, timeStamp: startTime } = event
    drag = { pointerId, x, y, startTime, startPosition: position.value, isMoving: false }
  }

  function move(event: PointerEvent) {
    if (event.pointerId !== drag?.pointerId) return
    const { vertical, slidesPerView } = carousel()
    const dx = event.clientX - drag.x
    const dy = event.clientY - drag.y
    const [along, across] = vertical ? [dy, dx] : [dx, dy]
    const track = event.currentTarget as HTMLElement
    if (!drag.isMoving) {
      if (Math.hypot(dx, dy) < 8) return
      if (Math.abs(along) < Math.abs(across)) return release(event)
      drag.isMoving = wasDragged = true
      track.setPointerCapture(drag.pointerId)
    }
    const size = (vertical ? track.clientHeight : track.clientWidth) / slidesPerView
    const newPosition = drag.startPosition - along / size
    // Beyond the first or last slide, the slides move only a third as far as the finger.
    position.value = isCircular.value
      ? newPosition
      : clampPosition(newPosition) + (newPosition - clampPosition(newPosition)) / 3
  }

  function release(event: PointerEvent) {
    if (event.pointerId !== drag?.pointerId) return
    const { isMoving, startTime, x, y } = drag
    drag = undefined
    const dragDelta = carousel().vertical ? event.clientY - y : event.clientX - x
    moveTo(
      isMoving
        ? getRestPosition(targetPosition, position.value, dragDelta / (event.timeStamp - startTime))
        : targetPosition,
    )
  }

  function ignoreClickAfterDrag(event: MouseEvent) {
    if (wasDragged) event.stopPropagation()
  }

  watch(
    () => carousel().count,
    () => {
      position.value = Math.min(activeIndex.value, lastPosition.value)
      moveTo(position.value)
    },
  )
  onBeforeUnmount(() => cancelAnimationFrame(frameRequestId))

  return { position, activeIndex, goTo, press, move, release, ignoreClickAfterDrag }
}

/** Whether a touch is on the controls of a video, because dragging its timeline must not move the slides. */
function isOnPlayerControls({ target, clientY }: PointerEvent) {
  const playerRect = target instanceof HTMLVideoElement ? target.getBoundingClientRect() : undefined
  return !!playerRect && clientY > playerRect.bottom - 56
}
