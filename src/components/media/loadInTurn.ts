import { type Directive, shallowRef, triggerRef, watch } from 'vue'
import { topPage } from '@/app/pageStack'
import { settings } from '@/settings'

type Media = HTMLImageElement | HTMLVideoElement

interface Turn {
  url: string
  observer: IntersectionObserver
  /** Whether a video is visible, or a picture less than 1.5 screens away from the visible part of its page. */
  isNear: boolean
  isLoading: boolean
  /** The browser has stopped loading the video, because it has enough to play for some seconds. */
  isBuffered?: boolean
  /** Passes or ends the turn of a photo that loads slowly. */
  timer?: ReturnType<typeof setTimeout>
}

/** Photos and videos that haven't loaded yet. */
const turns = new Map<Media, Turn>()
const turnChanges = shallowRef()
watch([turnChanges, topPage], shareConnections, { flush: 'post' })

const isPicture = (element: Media): element is HTMLImageElement => element.matches('img')
/** WebKit, the engine of iPhones, keeps loading a removed picture, so the picture keeps its turn. */
const canStop = (element: Media) => !isPicture(element) || !navigator.vendor.startsWith('Apple')

/**
 * Loads a photo or video when it is near the screen and its turn comes: two photos on the screen at a time, then one
 * nearby, then one video after another. On a weak network, more at a time would all appear late, and delay other
 * requests by a minute. For the same reason, nothing loads on a covered page.
 */
export function loadInTurn(element: Media, url: string) {
  stopLoading(element)
  // On iPhones, a loading picture still has its turn.
  endTurn(element)
  element.removeAttribute('src')
  if (isPicture(element) && canLoadAtOnce(url)) {
    element.loading = 'lazy'
    element.src = url
  } else if (url) {
    const observer = getObserver(isPicture(element) ? getScrollRoot(element) : document)
    turns.set(element, { url, observer, isNear: false, isLoading: false })
    for (const event of ['load', 'suspend', 'canplaythrough', 'error'])
      element.addEventListener(event, onProgress)
    observer.observe(element)
  }
}

/** Call this before a photo or video is removed. Otherwise, the browser would keep loading it. */
export function stopLoading(element: Media) {
  const turn = turns.get(element)
  if (!turn || (turn.isLoading && !canStop(element))) return
  setLoading(element, false)
  endTurn(element)
}

export const vInTurn: Directive<Media, string> = {
  mounted: (element, { value }) => loadInTurn(element, value),
  updated: (element, { value, oldValue }) =>
    void (value !== oldValue && loadInTurn(element, value)),
  beforeUnmount: stopLoading,
}

function onProgress({ type, target }: Event) {
  const element = target as Media
  const turn = turns.get(element)
  // A video that has loaded needs no connection any more.
  const hasLoaded =
    !/suspend|canplay/.test(type) || getBufferedShare(element as HTMLVideoElement) > 0.99
  if (hasLoaded) return endTurn(element)
  // For a short video, `suspend` comes before its duration is known.
  if (!turn?.isLoading || type !== 'suspend') return
  turn.isBuffered = true
  triggerRef(turnChanges)
}

const getBufferedShare = ({ buffered, duration }: HTMLVideoElement) =>
  buffered.length ? buffered.end(0) / duration : 0

function endTurn(element: Media) {
  const turn = turns.get(element)
  clearTimeout(turn?.timer)
  turn?.observer.unobserve(element)
  turns.delete(element)
  triggerRef(turnChanges)
}

/** Rank of a photo that waits near the screen, but not on it. */
const waitingNearby = 3

/**
 * Returns the rank in the queue, 0 for the first, or `Infinity` if the element needn't load now. A loading element
 * continues, unless its page is covered, or it is far from the screen and nearer ones need its connection.
 */
function getRank(element: Media, { isNear, isLoading }: Turn) {
  if (isLoading && !canStop(element)) return 0
  if (!(isNear || isLoading) || element.closest('.covered')) return Infinity
  if (!isNear) return 4
  return isLoading ? 1 : isOnScreen(element) ? 2 : waitingNearby
}

function isOnScreen(element: Media) {
  const { left, right, top, bottom } = element.getBoundingClientRect()
  return left < innerWidth && right > 0 && top < innerHeight && bottom > 0
}

/** A video keeps its connection while it plays. With HTTP/1.1, a phone has six, and lists need some for their rows. */
const maxVideos = 4

function shareConnections() {
  const queue = [...turns]
    .map(([element, turn]) => ({ element, turn, rank: getRank(element, turn) }))
    .filter(({ rank }) => rank < Infinity)
    .sort((entry, otherEntry) => entry.rank - otherEntry.rank)
  const pictures = queue
    .filter(({ element }) => isPicture(element))
    .filter(({ rank }, index) => index < (rank === waitingNearby ? 1 : 2))
  const videos = queue.filter(({ element }) => !isPicture(element)).slice(0, maxVideos)
  const nextVideo = videos.find(({ turn }) => !turn.isBuffered)
  // Another video starts only when no picture is waiting.
  const canLoadNext = !pictures.length || nextVideo?.turn.isLoading
  const activeVideos = videos.filter(
    (video) => video.turn.isBuffered || (canLoadNext && video === nextVideo),
  )
  const chosen = new Set([...pictures, ...activeVideos].map(({ element }) => element))
  for (const element of turns.keys()) setLoading(element, chosen.has(element))
}

function setLoading(element: Media, isLoading: boolean) {
  const turn = turns.get(element)!
  if (turn.isLoading === isLoading) return
  turn.isLoading = isLoading
  turn.isBuffered = false
  clearTimeout(turn.timer)
  if (isLoading) {
    element.src = turn.url
    if (isPicture(element)) turn.timer = setTimeout(() => passTurn(element), 20_000)
  } else {
    element.removeAttribute('src')
    if (!isPicture(element)) element.load()
  }
}

/**
 * Moves a photo without a response to the end of the queue. One that has begun to arrive, or that the browser can't
 * stop, gets 40 more seconds.
 */
function passTurn(element: HTMLImageElement) {
  if (element.naturalWidth || !canStop(element))
    turns.get(element)!.timer = setTimeout(() => endTurn(element), 40_000)
  else loadInTurn(element, turns.get(element)!.url)
}

const observers = new WeakMap<Element | Document, IntersectionObserver>()

/**
 * Returns the observer's root for a picture: the element that scrolls. With the page as root, WebKit and Chromium before
 * 120 would count pictures as near only once they are on the screen. A fixed element isn't part of the scrolling one, so
 * its root is the page.
 */
function getScrollRoot(element: Element) {
  for (let parent = element.parentElement; parent; parent = parent.parentElement) {
    const { position, overflowX, overflowY } = getComputedStyle(parent)
    if (position === 'fixed') break
    // `overflow-x: auto` and `overflow-y: auto` compute to the same, so a list needs `overflow: hidden auto`.
    if (overflowX === 'hidden' && overflowY === 'auto') return parent
  }
  return element.closest('.page') ?? document
}

function getObserver(root: Element | Document) {
  // The slides of a carousel count as near: otherwise, each change of the slide would stop the photo that is loading.
  const [verticalMargin, sideMargin] = root === document ? ['0px', '0px'] : ['150%', '400%']
  const observer =
    observers.get(root) ??
    new IntersectionObserver(
      (changes) => {
        for (const { target, isIntersecting } of changes) {
          const turn = turns.get(target as Media)
          if (turn) turn.isNear = isIntersecting
        }
        triggerRef(turnChanges)
      },
      {
        root,
        rootMargin: `${verticalMargin} ${sideMargin}`,
        // Not vertical: in Chromium, it adds to the root's margin, and photos would load three screens ahead.
        scrollMargin: `0px ${sideMargin}`,
      },
    )
  observers.set(root, observer)
  return observer
}

/** Whether a picture is on the phone, still in the browser's memory, or one of the platform's own, which are small. */
function canLoadAtOnce(url: string) {
  if (/^(blob|data):|_capacitor_file_/.test(url) || url.startsWith(settings.imageHost)) return true
  // A detached lazy image never loads, but is `complete` if the browser has it in memory.
  const image = new Image()
  image.loading = 'lazy'
  image.src = url
  const isInMemory = image.complete
  image.removeAttribute('src')
  return isInMemory
}
