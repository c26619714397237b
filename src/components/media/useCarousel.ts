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
export function placeOf(index: number, position: number, { count, shown, circular }: Carousel) {
  if (!circular || count <= shown) return index - position
  // Wraps each slide to the side nearest the view.
  const before = (count - shown + 1) / 2
  return remainder(index - position + before, count) - before
}

/**
 * Returns the position where the slides stop after a release. A flick moves them by one slide; `speed` is in px per ms.
 */
const restOf = (start: number, position: number, speed: number) =>
  Math.abs(speed) > 0.25 && Math.abs(position - start) < 1
    ? start - Math.sign(speed)
    : Math.round(position)

/** State of a carousel whose slides follow the finger and stop one by one. */
export function useCarousel(
  carousel: () => Carousel,
  first: number,
  changed: (index: number) => void,
  finished: (index: number) => void,
) {
  /** In slides. A circular carousel continues counting past its ends. */
  const position = ref(first)
  const active = ref(first)
  /** Position where the current movement ends. Quick flicks count from there. */
  let target = first
  let frame = 0

  const last = computed(() => Math.max(0, carousel().count - carousel().shown))
  const wraps = computed(() => carousel().circular && last.value > 0)
  const within = (value: number) => Math.max(0, Math.min(value, last.value))

  function moveTo(place: number) {
    cancelAnimationFrame(frame)
    target = wraps.value ? place : within(place)
    const index = wraps.value ? remainder(target, carousel().count) : target
    if (index !== active.value) {
      active.value = index
      changed(index)
    }
    const from = position.value
    if (from === target) return
    const end = target
    const start = performance.now()
    const still = matchMedia('(prefers-reduced-motion: reduce)').matches
    const duration = still ? 0 : carousel().duration
    const step = (now: number) => {
      const done = duration ? Math.min(1, Math.max(0, now - start) / duration) : 1
      position.value = end - (end - from) * (1 - done) ** 3
      if (done < 1) frame = requestAnimationFrame(step)
      else finished(index)
    }
    frame = requestAnimationFrame(step)
  }

  /** Moves to a slide in the shorter direction. */
  function goTo(index: number) {
    const { count } = carousel()
    const way = index - active.value
    const shorter = wraps.value ? remainder(way + count / 2, count) - count / 2 : way
    moveTo(target + shorter)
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
    position.value = wraps.value ? place : within(place) + (place - within(place)) / 3
  }

  function release(event: PointerEvent) {
    if (event.pointerId !== drag?.finger) return
    const { on, since, x, y } = drag
    drag = undefined
    const way = carousel().vertical ? event.clientY - y : event.clientX - x
    moveTo(on ? restOf(target, position.value, way / (event.timeStamp - since)) : target)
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
