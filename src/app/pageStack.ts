import { type ComponentPublicInstance, computed, nextTick, shallowReactive, shallowRef } from 'vue'
import { allowSwipeBack } from '@/device/appShell'
import { inTime } from '@/utils/inTime'
import type { OpenPage } from './browserHistory'
import * as history from './browserHistory'
import { closeUppermost } from './closeUppermost'
import type { Route, RouteEntry } from './featurePackage'
import { parseLink, type QueryInput, toQuery } from './pageLink'
import { leadsSomewhere, windowOf } from './pageLoader'

/** Runtime state of an open page. */
export interface PageContext extends OpenPage {
  /** Window style; undefined until the first page of its package has loaded. */
  readonly entry: RouteEntry | undefined
  /** Recreated by going back after a reload: it appears without a transition. */
  uncovered: boolean
  /** Opened by itself, not by a tap. */
  openedUnasked: boolean
  onShow: Set<() => unknown>
  onHide: Set<() => unknown>
  /** The latest listener is called first; one that returns true has handled the back key. */
  onBack: (() => boolean | undefined)[]
  /** Where "back" navigates when no page is below; by default the home tab. */
  backAlone?: Route
  /** Shows a web page with a history of its own: the system's back key goes back there first. */
  hostsWebPage?: boolean
  /** Text of its header. */
  heading?: string
  /** Checks whether closing the page now would lose something. */
  holds: Set<() => boolean>
  /** The page is sending a request and will report the result itself, wherever the user is by then. */
  tellsOutcome?: boolean
  /** Runs code that fills in fields. Its changes don't count as the user's, so leaving needs no confirmation. */
  fillIn?: (fill: () => void) => unknown
  instance?: ComponentPublicInstance
}

const stack = shallowRef<OpenPage[]>([])
const contexts = shallowReactive(new Map<string, PageContext>())
const tabSwitchListeners: ((route: string) => void)[] = []

let entryRoute = ''
let ids = 0

export const topPage = computed(() => contexts.get(stack.value.at(-1)?.id ?? ''))
/** All open pages, in order of opening. A page never moves in the DOM, so it keeps its scroll position. */
export const livePages = computed(() => [...contexts.values()])
/** Returns a page's stacking level; 0 for an inactive tab. */
export const layerOf = (page: PageContext) => stack.value.findIndex(({ id }) => id === page.id) + 1
export const openRoutes = () => stack.value.map(({ route }) => route)
/** Whether the page holds input that the user would lose: the app never closes such a page by itself. */
export const holdsInput = (page?: PageContext) => [...(page?.holds ?? [])].some((holds) => holds())
export const inputIsHeld = () => livePages.value.some(holdsInput)
/** Returns the number of pages up to the highest one below the top that holds input: going back must stop there. */
const heldBelow = () =>
  stack.value.slice(0, -1).findLastIndex(({ id }) => holdsInput(contexts.get(id))) + 1
export const inputWaitsBelow = () => heldBelow() > 0

/** Registers a listener that runs before each tab switch, by a page or by the user. */
export const beforeTabSwitch = (listener: (route: string) => void) => {
  tabSwitchListeners.push(listener)
}

const newPage = (route: string, query: QueryInput = {}): OpenPage => ({
  id: `${Date.now().toString(36)}-${++ids}`,
  route,
  query: toQuery(query),
})

/** Returns what the browser's history stores of a page. */
const kept = ({ id, route, query, linked }: PageContext): OpenPage => ({ id, route, query, linked })

/** Creates a page from a URL or link; without a route, the app's entry page. */
function linkedPage(link: string): OpenPage {
  const { route, query } = parseLink(link)
  return { ...newPage(route || entryRoute, query), linked: true }
}

/** Opens the app at its URL, or restores the page stack after a reload. */
export async function startPages(entry: string) {
  entryRoute = entry
  history.onTravel(userTravelled)
  const left = history.keptPages()
  if (left?.length) return show(left)
  const first = [linkedPage(history.startAddress())]
  // Removes another user's pages from the history: each one left there would open again on going back.
  await history.travelTo(0)
  // Adds an entry below the first page: without it, "back" would leave the app even if a popup is open, without an
  // event.
  history.replaceEntry([])
  history.pushEntry(first)
  return show(first)
}

/**
 * Shows a page stack: closes pages that are no longer in it, and runs the `onShow` hooks of a page that is uncovered.
 */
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

/** Runs the top page's `onShow` hooks: the app came to the front, or something sent earlier has been stored. */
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

/** `from`: the page that navigates, by default the top one. Null: opens on top of any page. */
export const navigateTo = (route: Route, query?: QueryInput, from?: PageContext | null) =>
  open(newPage(route.slice(1), query), from)

/**
 * Opens a link given as text, including its query. `anew`: closes all pages first. `ours`: the platform's operator
 * wrote the link, so its query is trusted. Returns false if no page has that route.
 */
export function openLink(link: string, { anew = false, ours = false } = {}) {
  if (!leadsSomewhere(parseLink(link).route)) return false
  const page = { ...linkedPage(link), linked: !ours }
  void (anew ? startAnew(page) : open(page))
  return true
}

/** Opens an earlier page again. If a link had opened it, its query stays untrusted. */
export async function openAgain(page: PageContext | undefined) {
  if (page && page !== topPage.value)
    await open({ ...newPage(page.route, page.query), linked: page.linked })
}

/** Opens nothing if another page than `from` is on top by now: two quick taps open only one page. */
function open(page: OpenPage, from: PageContext | null | undefined = topPage.value) {
  if (windowOf(page.route)?.tab) return switchTab(`/${page.route}` as Route, from)
  return inTurn(async () => {
    if (from && topPage.value !== from) return
    // If the user left the app but the site before it never loaded, the history must first return to the top page.
    await history.travelTo(stack.value.length)
    const next = [...stack.value, page]
    history.pushEntry(next)
    await show(next)
  })
}

/** `from`: the page that navigates. If another one is on top by now, nothing changes. */
export function redirectTo(route: Route, query?: QueryInput, from = topPage.value) {
  return inTurn(async () => {
    if (topPage.value !== from) return
    const next = [...stack.value.slice(0, -1), newPage(route.slice(1), query)]
    history.replaceEntry(next)
    await show(next)
  })
}

/** Closes all pages and opens a new one. */
export const reLaunch = (route: Route, query?: QueryInput) =>
  startAnew(newPage(route.slice(1), query))

const startAnew = (page: OpenPage) => inTurn(() => restart([page], true))

/** Switches to a tab. A tab keeps its page while the user looks at another. */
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
    // Only a new entry removes the forward entries, which may hold another user's records.
    await history.travelTo(0)
    history.pushEntry(next)
  } else {
    await history.travelTo(1)
    history.replaceEntry(next)
  }
  await show(next, anew)
}

/** Pages use `navigateBack` from `useNavigation`, which knows the calling page. */
export function navigateBack(steps = 1, from = topPage.value) {
  return inTurn(async () => {
    if (topPage.value !== from) return
    if (stack.value.length < 2) return leaveAlone()
    const next = stack.value.slice(0, Math.max(1, stack.value.length - steps))
    await history.travelTo(next.length)
    await show(next)
  })
}

/** Leaves a page that was opened by its URL, with no page below. */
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
    // Browsers skip a page that opened another one without a tap, so back must close only the page on top. Otherwise
    // the user may go back several pages at once, unless one of them holds input.
    const stays = topPage.value?.openedUnasked ? stack.value.length - 1 : heldBelow()
    if (stays > next.length) {
      await history.travelTo(stays)
      return show(stack.value.slice(0, stays))
    }
    if (!next.length) return leaveApp()
    return show(next)
  })
}

/** Goes back to the site before the app. If there is none, the user stays in the app. */
async function leaveApp() {
  // The site before the app may respond slowly, and a step forward would cancel its loading.
  const leaves = new Promise<true>((resolve) => {
    addEventListener('beforeunload', () => resolve(true), { once: true })
  })
  history.stepBack()
  if (!(await inTime(leaves, 400))) await history.travelTo(stack.value.length)
}

/** Lets an open popup or the page itself handle "back". Returns whether one did. */
export function backIsTaken() {
  return closeUppermost() || [...(topPage.value?.onBack ?? [])].reverse().some((taken) => taken())
}

/** Goes back on the user's request, unless a popup or the page handles it. */
export function goBack() {
  if (!backIsTaken()) void navigateBack()
}

/** Handles the system's back key. Returns false if it should close the app. */
export function systemBack() {
  if (backIsTaken()) return true
  const below = stack.value.length > 1
  if (!below && topPage.value?.entry?.tab) return false
  if (below && topPage.value?.hostsWebPage) history.stepBack()
  else void navigateBack()
  return true
}

export const contextBelow = () => contexts.get(stack.value.at(-2)?.id ?? '')
