import { computed, onBeforeUnmount, ref, watch } from 'vue'

export type IndicatorMode = 'default' | 'circle' | 'index' | 'round' | 'number'
export type IndicatorPosition =
  'bottomLeft' | 'bottomCenter' | 'bottomRight' | 'topLeft' | 'topCenter' | 'topRight'

interface Carousel {
  count: number
  /** Slides in view at once. */
  shown: number
  /** The last slide is followed by the first. */
  circular: boolean
  vertical: boolean
  /** Duration of the transition by one slide, in ms. */
  duration: number
}

const remainder = (value: number, divisor: number) => ((value % divisor) + divisor) % divisor

/** Returns the distance between a slide and the first position in view, in slides. */
export function slideOffset(index: number, position: number, { count, shown, circular }: Carousel) {
  if (!circular || count <= shown) return index - position
  // Wraps each slide to the side nearest the view.
  const before = (count - shown + 1) / 2
  return remainder(index - position + before, count) - before
}

/**
 * Returns the position that the slides snap to on release. A flick moves them by one slide; `speed` is in px per ms.
 */
const restPosition = (start: number, position: number, speed: number) =>
  Math.abs(speed) > 0.25 && Math.abs(position - start) < 1
    ? start - Math.sign(speed)
    : Math.round(position)

/** State of a carousel whose slides follow the finger and snap into place, one slide per swipe. */
export function useCarousel(
  carousel: () => Carousel,
  startIndex: number,
  onChange: (index: number) => void,
  onFinish: (index: number) => void,
) {
  /** In slides. Keeps counting when a circular carousel wraps around. */
  const position = ref(startIndex)
  const active = ref(startIndex)
  /** End position of the animation; further quick flicks count from there. */
  let target = startIndex
  let frame = 0

  const last = computed(() => Math.max(0, carousel().count - carousel().shown))
  const wraps = computed(() => carousel().circular && last.value > 0)
  const clampPosition = (value: number) => Math.max(0, Math.min(value, last.value))

  function moveTo(place: number) {
    cancelAnimationFrame(frame)
    target = wraps.value ? place : clampPosition(place)
    const index = wraps.value ? remainder(target, carousel().count) : target
    if (index !== active.value) {
      active.value = index
      onChange(index)
    }
    const from = position.value
    if (from === target) return
    const end = target
    const start = performance.now()
    const prefersReducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches
    const duration = prefersReducedMotion ? 0 : carousel().duration
    const step = (now: number) => {
      const progress = duration ? Math.min(1, Math.max(0, now - start) / duration) : 1
      position.value = end - (end - from) * (1 - progress) ** 3
      if (progress < 1) frame = requestAnimationFrame(step)
      else onFinish(index)
    }
    frame = requestAnimationFrame(step)
  }

  /** Moves to a slide in the shorter direction. */
  function goTo(index: number) {
    const { count } = carousel()
    const slideDelta = index - active.value
    const shortestDelta = wraps.value
      ? remainder(slideDelta + count / 2, count) - count / 2
      : slideDelta
    moveTo(target + shortestDelta)
  }

  let drag:
    { finger: number; x: number; y: number; since: number; start: number; on: boolean } | undefined
  /** Whether the slides were dragged. A mouse sends a click at the end of a drag, which isn't a tap. */
  let dragged = false

  function press(event: PointerEvent) {
    dragged = false
    if (drag || event.button > 0 || last.value === 0 || onPlayerControls(event)) return
    cancelAnimationFrame(frame)
    const { pointerId: finger, clientX: x, clientY: y, timeStamp: since } = event
    drag = { finger, x, y, since, start: position.value, on: false }
  }

  function move(event: PointerEvent) {
    if (event.pointerId !== drag?.finger) return
    const { vertical, shown } = carousel()
    const dx = event.clientX - drag.x
    const dy = event.clientY - drag.y
    const [along, across] = vertical ? [dy, dx] : [dx, dy]
    const track = event.currentTarget as HTMLElement
    if (!drag.on) {
      if (Math.hypot(dx, dy) < 8) return
      if (Math.abs(along) < Math.abs(across)) return release(event)
      drag.on = dragged = true
      track.setPointerCapture(drag.finger)
    }
    const size = (vertical ? track.clientHeight : track.clientWidth) / shown
    const place = drag.start - along / size
    // Past an end, the slides move less than the finger.
    position.value = wraps.value ? place : clampPosition(place) + (place - clampPosition(place)) / 3
  }

  function release(event: PointerEvent) {
    if (event.pointerId !== drag?.finger) return
    const { on, since, x, y } = drag
    drag = undefined
    const dragDelta = carousel().vertical ? event.clientY - y : event.clientX - x
    moveTo(
      on ? restPosition(target, position.value, dragDelta / (event.timeStamp - since)) : target,
    )
  }

  function swallowClick(event: MouseEvent) {
    if (dragged) event.stopPropagation()
  }

  watch(
    () => carousel().count,
    () => {
      position.value = Math.min(active.value, last.value)
      moveTo(position.value)
    },
  )
  onBeforeUnmount(() => cancelAnimationFrame(frame))

  return { position, active, goTo, press, move, release, swallowClick }
}

/** Whether a touch is on a video's controls: dragging the timeline must not move the slides. */
function onPlayerControls({ target, clientY }: PointerEvent) {
  const player = target instanceof HTMLVideoElement ? target.getBoundingClientRect() : undefined
  return !!player && clientY > player.bottom - 56
}
