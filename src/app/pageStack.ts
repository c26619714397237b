import { type ComponentPublicInstance, computed, nextTick, shallowReactive, shallowRef } from 'vue'
import { allowSwipeBack } from '@/device/appShell'
import { inTime } from '@/utils/inTime'
import type { OpenPage } from './browserHistory'
import * as history from './browserHistory'
import { closeUppermost } from './closeUppermost'
import type { Route, RouteEntry } from './featurePackage'
import { parseLink, type QueryInput, toQuery } from './pageLink'
import { leadsSomewhere, windowOf } from './pageLoader'

/** What the runtime keeps of a page while it lives. */
export interface PageContext extends OpenPage {
  /** Its window; unknown until the first page of its package has loaded. */
  readonly entry: RouteEntry | undefined
  /** Made again by going back after a reload: it is simply there, and doesn't slide in. */
  uncovered: boolean
  /** It opened by itself, and not by a tap. */
  openedUnasked: boolean
  onShow: Set<() => unknown>
  onHide: Set<() => unknown>
  /** The latest listener is asked first; one that answers true has dealt with the back key. */
  onBack: (() => boolean | undefined)[]
  /** Where "back" leads when no page lies below; the home tab when the page names no place. */
  backAlone?: Route
  /** Shows a web page with a history of its own: the system's back key goes back there first. */
  hostsWebPage?: boolean
  /** What its header says. */
  heading?: string
  /** Each tells whether something would be lost with the page now. */
  holds: Set<() => boolean>
  /** It is sending something, and will tell the outcome itself, wherever the user is by then. */
  tellsOutcome?: boolean
  /** Runs code that fills in fields. Such changes aren't the user's: he can leave without being asked. */
  fillIn?: (fill: () => void) => unknown
  instance?: ComponentPublicInstance
}

const stack = shallowRef<OpenPage[]>([])
const contexts = shallowReactive(new Map<string, PageContext>())
const tabSwitchListeners: ((route: string) => void)[] = []

let entryRoute = ''
let ids = 0

export const topPage = computed(() => contexts.get(stack.value.at(-1)?.id ?? ''))
/** Every page that lives, in the order of opening: a page never moves, so it keeps its scroll. */
export const livePages = computed(() => [...contexts.values()])
/** How high a page lies; a tab that waits lies at the bottom. */
export const layerOf = (page: PageContext) => stack.value.findIndex(({ id }) => id === page.id) + 1
export const openRoutes = () => stack.value.map(({ route }) => route)
/** Whether the page holds what the user would lose with it: the app never closes such a page by itself. */
export const holdsInput = (page?: PageContext) => [...(page?.holds ?? [])].some((holds) => holds())
export const inputIsHeld = () => livePages.value.some(holdsInput)
/** How many pages lie up to the highest one below the top that holds input: going back must stop there. */
const heldBelow = () =>
  stack.value.slice(0, -1).findLastIndex(({ id }) => holdsInput(contexts.get(id))) + 1
export const inputWaitsBelow = () => heldBelow() > 0

/** Runs before each switch of tab, whether a page or the user asks for it. */
export const beforeTabSwitch = (listener: (route: string) => void) => {
  tabSwitchListeners.push(listener)
}

const newPage = (route: string, query: QueryInput = {}): OpenPage => ({
  id: `${Date.now().toString(36)}-${++ids}`,
  route,
  query: toQuery(query),
})

/** What the browser's history keeps of a page. */
const kept = ({ id, route, query, linked }: PageContext): OpenPage => ({ id, route, query, linked })

/** From an address or a link: without a route, it is the page that the app opens on. */
function linkedPage(link: string): OpenPage {
  const { route, query } = parseLink(link)
  return { ...newPage(route || entryRoute, query), linked: true }
}

/** Opens the app on its address, or on the stack that a reload left. */
export async function startPages(entry: string) {
  entryRoute = entry
  history.onTravel(userTravelled)
  const left = history.keptPages()
  if (left?.length) return show(left)
  const first = [linkedPage(history.startAddress())]
  // Another user's pages all give way: each that stayed in the history would open again on the way back.
  await history.travelTo(0)
  // An entry below the first page: without it, "back" would leave the app over an open popup, unheard.
  history.replaceEntry([])
  history.pushEntry(first)
  return show(first)
}

/** Brings a stack to the screen: pages that left it end, the one that is uncovered shows again. */
async function show(next: OpenPage[], anew = false) {
  const before = topPage.value
  const top = next.at(-1)
  const tabsWait = !anew && windowOf(next[0]?.route ?? '')?.tab
  for (const page of contexts.values()) {
    const stays = next.some(({ id }) => id === page.id) || (tabsWait && page.entry?.tab)
    if (!stays) contexts.delete(page.id)
  }
  const returns = !!top && top.id !== before?.id && contexts.has(top.id)
  if (top && !contexts.has(top.id)) {
    contexts.set(top.id, {
      ...top,
      get entry() {
        return windowOf(top.route)
      },
      uncovered: next.length < stack.value.length,
      openedUnasked: !('userActivation' in navigator && navigator.userActivation.isActive),
      onShow: new Set(),
      onHide: new Set(),
      onBack: [],
      holds: new Set(),
    })
  }
  stack.value = next
  allowSwipeBack(next.length > 1)
  if (before && before.id !== top?.id) run(before.onHide)
  await nextTick()
  // A new page's hooks run when it is mounted.
  if (returns) run(topPage.value?.onShow)
}

const run = (hooks: Set<() => unknown> | undefined) => {
  for (const hook of [...(hooks ?? [])]) hook()
}

/** The page on top shows anew: the app came to the front, or something that was sent has been stored since. */
export const showAgain = () => {
  run(topPage.value?.onShow)
}
export const appHidden = () => {
  run(topPage.value?.onHide)
}

/** Moves in the history take time, so each call waits for the one before. */
let moving: Promise<unknown> = Promise.resolve()
function inTurn(move: () => Promise<void>) {
  const turn = moving.then(move)
  moving = turn.catch(() => undefined)
  return turn
}

/** `from`: the page that asks, by default the one on top. Null: it opens whatever lies on top by then. */
export const navigateTo = (route: Route, query?: QueryInput, from?: PageContext | null) =>
  open(newPage(route.slice(1), query), from)

/**
 * Follows a link that came as text, with a query of its own. `anew` closes every page first; `ours`: the platform's
 * operator wrote it, and it leads on as the app itself does. False when no page has that route.
 */
export function openLink(link: string, { anew = false, ours = false } = {}) {
  if (!leadsSomewhere(parseLink(link).route)) return false
  const page = { ...linkedPage(link), linked: !ours }
  void (anew ? startAnew(page) : open(page))
  return true
}

/** Opens an earlier page again. If a link had opened it, it still counts as a stranger's. */
export async function openAgain(page: PageContext | undefined) {
  if (page && page !== topPage.value)
    await open({ ...newPage(page.route, page.query), linked: page.linked })
}

/** When another page than the one that asks lies on top by now, nothing opens: two hasty taps open one page. */
function open(page: OpenPage, from: PageContext | null | undefined = topPage.value) {
  if (windowOf(page.route)?.tab) return switchTab(`/${page.route}` as Route, from)
  return inTurn(async () => {
    if (from && topPage.value !== from) return
    // Who stepped out of the app may have stayed, because the site before it never came.
    await history.travelTo(stack.value.length)
    const next = [...stack.value, page]
    history.pushEntry(next)
    await show(next)
  })
}

/** `from`: the page that asks. When another lies on top by now, it stays. */
export function redirectTo(route: Route, query?: QueryInput, from = topPage.value) {
  return inTurn(async () => {
    if (topPage.value !== from) return
    const next = [...stack.value.slice(0, -1), newPage(route.slice(1), query)]
    history.replaceEntry(next)
    await show(next)
  })
}

/** Closes every page and opens one anew. */
export const reLaunch = (route: Route, query?: QueryInput) =>
  startAnew(newPage(route.slice(1), query))

const startAnew = (page: OpenPage) => inTurn(() => restart([page], true))

/** A tab keeps its page while the user looks at another. */
export function switchTab(route: Route, from?: PageContext | null) {
  return inTurn(async () => {
    if (from && topPage.value !== from) return
    const target = route.slice(1)
    for (const listener of tabSwitchListeners) listener(target)
    const waiting = [...contexts.values()].find((page) => page.route === target)
    await restart([waiting ? kept(waiting) : newPage(target)], false)
  })
}

async function restart(next: OpenPage[], anew: boolean) {
  if (anew) {
    // What lies ahead ends with a new entry alone: it may be another user's, with his records.
    await history.travelTo(0)
    history.pushEntry(next)
  } else {
    await history.travelTo(1)
    history.replaceEntry(next)
  }
  await show(next, anew)
}

/** Pages take theirs from `useNavigation`, which knows the page that asks. */
export function navigateBack(steps = 1, from = topPage.value) {
  return inTurn(async () => {
    if (topPage.value !== from) return
    if (stack.value.length < 2) return leaveAlone()
    const next = stack.value.slice(0, Math.max(1, stack.value.length - steps))
    await history.travelTo(next.length)
    await show(next)
  })
}

/** Nothing lies below a page that was opened by its address. */
async function leaveAlone() {
  const { entry, backAlone } = topPage.value ?? {}
  if (!entry?.tab) await restart([newPage(backAlone?.slice(1) ?? entryRoute)], true)
}

function userTravelled(next: OpenPage[] | undefined) {
  void inTurn(async () => {
    if (!next) {
      const page = linkedPage(location.hash.slice(1))
      const opened = windowOf(page.route)?.tab ? [page] : [...stack.value, page]
      history.replaceEntry(opened)
      return show(opened)
    }
    if (next.length < stack.value.length && backIsTaken())
      return history.travelTo(stack.value.length)
    // Browsers pass over a page from which another opened by itself: back closes that one alone. Who chose a page
    // further down gets there, unless input waits on the way.
    const stays = topPage.value?.openedUnasked ? stack.value.length - 1 : heldBelow()
    if (stays > next.length) {
      await history.travelTo(stays)
      return show(stack.value.slice(0, stays))
    }
    if (!next.length) return leaveApp()
    return show(next)
  })
}

/** Where the browser knows nothing before the app, the user stays. */
async function leaveApp() {
  // A site before the app may be slow to answer: a step forward would call the user back from it.
  const leaves = new Promise<true>((resolve) => {
    addEventListener('beforeunload', () => resolve(true), { once: true })
  })
  history.stepBack()
  if (!(await inTime(leaves, 400))) await history.travelTo(stack.value.length)
}

/** Whether something on the screen has taken the wish to go back for itself: a popup that closed, or the page. */
export function backIsTaken() {
  return closeUppermost() || [...(topPage.value?.onBack ?? [])].reverse().some((taken) => taken())
}

/** What the user's back does: the page is asked first. */
export function goBack() {
  if (!backIsTaken()) void navigateBack()
}

/** The system's back key. False where it should end the app. */
export function systemBack() {
  if (backIsTaken()) return true
  const below = stack.value.length > 1
  if (!below && topPage.value?.entry?.tab) return false
  if (below && topPage.value?.hostsWebPage) history.stepBack()
  else void navigateBack()
  return true
}

export const contextBelow = () => contexts.get(stack.value.at(-2)?.id ?? '')
