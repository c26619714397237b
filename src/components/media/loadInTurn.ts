import { type Directive, ref, watch } from 'vue'
import { topPage } from '@/app/pageStack'
import { settings } from '@/settings'

type Media = HTMLImageElement | HTMLVideoElement

interface Turn {
  url: string
  observer: IntersectionObserver
  /** Whether the element is on the screen, less than half a screen above or below it, or in a carousel on it. */
  isNear: boolean
  isLoading: boolean
  /** Ends the turn of a photo without a response. */
  timer?: ReturnType<typeof setTimeout>
}

/** Photos and videos that haven't loaded yet. */
const turns = new Map<Media, Turn>()
const turnChanges = ref(0)
watch([turnChanges, topPage], shareConnections, { flush: 'post' })

const isPicture = (element: Media): element is HTMLImageElement => element.matches('img')
/** WebKit, the engine of iPhones, keeps loading a removed picture, so the picture keeps its turn. */
const canStop = (element: Media) => !isPicture(element) || !navigator.vendor.startsWith('Apple')

/**
 * Loads a photo or video when it is near the screen and its turn comes: two photos on the screen at a time, then one
 * nearby, then one video. On a weak network, more at a time would all appear late, and delay other requests by a minute.
 * For the same reason, nothing loads on a covered page.
 */
export function loadInTurn(element: Media, url: string) {
  stopLoading(element)
  element.removeAttribute('src')
  if (isPicture(element) && canLoadAtOnce(url)) {
    element.loading = 'lazy'
    element.src = url
  } else if (url) {
    const observer = getObserver(element.closest('.page') ?? document)
    turns.set(element, { url, observer, isNear: false, isLoading: false })
    for (const event of ['load', 'progress', 'error']) element.addEventListener(event, onProgress)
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
  // A video that has loaded needs no connection any more.
  const hasEnded = type !== 'progress' || getBufferedShare(element as HTMLVideoElement) > 0.99
  if (hasEnded) endTurn(element)
}

const getBufferedShare = ({ buffered, duration }: HTMLVideoElement) =>
  buffered.length ? buffered.end(0) / duration : 0

function endTurn(element: Media) {
  const turn = turns.get(element)
  clearTimeout(turn?.timer)
  turn?.observer.unobserve(element)
  turns.delete(element)
  turnChanges.value++
}

/** Rank of a photo that waits near the screen, but not on it. */
const waitingNearby = 3

/**
 * Returns the rank in the queue, or `Infinity` if the element needn't load now. A loading element continues, unless its
 * page is covered, or it is far from the screen and nearer ones need its connection.
 */
function getRank([element, { isNear, isLoading }]: [Media, Turn]) {
  if (isLoading && !canStop(element)) return 0
  if (!(isNear || isLoading) || element.closest('.covered')) return Infinity
  if (!isNear) return 4
  return isLoading ? 1 : isOnScreen(element) ? 2 : waitingNearby
}

function isOnScreen(element: Media) {
  const { left, right, top, bottom } = element.getBoundingClientRect()
  return left < innerWidth && right > 0 && top < innerHeight && bottom > 0
}

function shareConnections() {
  const queue = [...turns]
    .map((entry) => ({ element: entry[0], rank: getRank(entry) }))
    .filter(({ rank }) => rank < Infinity)
    .sort((turn, otherTurn) => turn.rank - otherTurn.rank)
  const pictures = queue
    .filter(({ element }) => isPicture(element))
    .filter(({ rank }, index) => index < (rank === waitingNearby ? 1 : 2))
  const video = queue.find(
    ({ element }) => !isPicture(element) && (!pictures.length || turns.get(element)?.isLoading),
  )
  const chosen = new Set([...pictures, video].map((turn) => turn?.element))
  for (const element of turns.keys()) setLoading(element, chosen.has(element))
}

function setLoading(element: Media, isLoading: boolean) {
  const turn = turns.get(element)!
  if (turn.isLoading === isLoading) return
  turn.isLoading = isLoading
  clearTimeout(turn.timer)
  if (isLoading) {
    element.src = turn.url
    if (isPicture(element)) turn.timer = setTimeout(() => passTurn(element), 20_000)
  } else {
    element.removeAttribute('src')
    if (!isPicture(element)) element.load()
  }
}

/** Moves a photo without a response to the end of the queue. */
function passTurn(element: HTMLImageElement) {
  if (element.naturalWidth || !canStop(element)) return
  const turn = turns.get(element)!
  setLoading(element, false)
  turns.delete(element)
  turns.set(element, turn)
  turnChanges.value++
}

const observers = new WeakMap<Element | Document, IntersectionObserver>()

/** Returns the observer of a page. A page clips its content, so a margin only works if the page is the root. */
function getObserver(root: Element | Document) {
  // The slides of a carousel count as near: otherwise, each change of the slide would stop the photo that is loading.
  const margin = '50% 400%'
  const observer =
    observers.get(root) ??
    new IntersectionObserver(
      (changes) => {
        for (const { target, isIntersecting } of changes) {
          const turn = turns.get(target as Media)
          if (turn) turn.isNear = isIntersecting
        }
        turnChanges.value++
      },
      { root, rootMargin: margin, scrollMargin: margin },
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
