import { type ComponentPublicInstance, computed, nextTick, shallowReactive, shallowRef } from 'vue'
import { allowSwipeBack } from '@/device/appShell'
import { withTimeout } from '@/utils/withTimeout'
import type { OpenPage } from './browserHistory'
import * as history from './browserHistory'
import { closeUppermost } from './closeUppermost'
import type { Route, RouteEntry } from './featurePackage'
import { parseLink, type QueryInput, toQuery } from './pageLink'
import { getRouteEntry, isKnownRoute } from './pageLoader'

/** Runtime state of an open page. */
export interface PageContext extends OpenPage {
  /** Window style; undefined until the first page of its package has loaded. */
  readonly entry: RouteEntry | undefined
  /** Recreated by going back after a reload: it appears without a transition. */
  isRestored: boolean
  /** Opened by code, not by a tap. */
  openedAutomatically: boolean
  onShow: Set<() => unknown>
  onHide: Set<() => unknown>
  /** The latest listener is called first; one that returns true has handled the back key. */
  onBack: (() => boolean | undefined)[]
  /** Where "back" navigates when no page is below; by default the home tab. */
  fallbackRoute?: Route
  /** Contains a web page with its own history: the system's back key goes back there first. */
  hostsWebPage?: boolean
  /** Text of its header. */
  heading?: string
  /** Checks for input that closing the page would discard. */
  unsavedChecks: Set<() => boolean>
  /** The page is sending a request and will report the result itself, wherever the user is by then. */
  reportsOutcome?: boolean
  /** Runs code that fills in fields. Its changes don't count as the user's, so leaving needs no confirmation. */
  runAutofill?: (fill: () => void) => unknown
  instance?: ComponentPublicInstance
}

const stack = shallowRef<OpenPage[]>([])
const contexts = shallowReactive(new Map<string, PageContext>())
const tabSwitchListeners: ((route: string) => void)[] = []

let entryRoute = ''
let pageCounter = 0

export const topPage = computed(() => contexts.get(stack.value.at(-1)?.id ?? ''))
/** All open pages, in order of opening. A page never moves in the DOM, so it keeps its scroll position. */
export const livePages = computed(() => [...contexts.values()])
/** Returns a page's stacking level; 0 for an inactive tab. */
export const layerOf = (page: PageContext) => stack.value.findIndex(({ id }) => id === page.id) + 1
export const openRoutes = () => stack.value.map(({ route }) => route)
/** Whether the page holds input that the user would lose: the app never closes such a page by itself. */
export const hasUnsavedInput = (page?: PageContext) =>
  [...(page?.unsavedChecks ?? [])].some((holds) => holds())
export const inputIsHeld = () => livePages.value.some(hasUnsavedInput)
/** Returns the depth of the highest page below the top one that has unsaved input. Going back must stop there. */
const getUnsavedDepth = () =>
  stack.value.slice(0, -1).findLastIndex(({ id }) => hasUnsavedInput(contexts.get(id))) + 1
export const hasUnsavedBelow = () => getUnsavedDepth() > 0

/** Registers a listener that runs before each tab switch, by a page or by the user. */
export const beforeTabSwitch = (listener: (route: string) => void) => {
  tabSwitchListeners.push(listener)
}

const newPage = (route: string, query: QueryInput = {}): OpenPage => ({
  id: `${Date.now().toString(36)}-${++pageCounter}`,
  route,
  query: toQuery(query),
})

/** Returns what the browser's history stores of a page. */
const toStoredPage = ({ id, route, query, linked }: PageContext): OpenPage => ({
  id,
  route,
  query,
  linked,
})

/** Creates a page from a URL or link; without a route, the app's entry page. */
function createLinkedPage(link: string): OpenPage {
  const { route, query } = parseLink(link)
  return { ...newPage(route || entryRoute, query), linked: true }
}

/** Opens the app at its URL, or restores the page stack after a reload. */
export async function startPages(entry: string) {
  entryRoute = entry
  history.onTravel(handleHistoryChange)
  const storedPages = history.keptPages()
  if (storedPages?.length) return showStack(storedPages)
  const initialStack = [createLinkedPage(history.getStartRoute())]
  // Removes another user's pages from the history: each one left there would open again on going back.
  await history.travelTo(0)
  // Adds an entry below the first page. Without it, "back" would leave the app without an event, even if a popup is
  // open.
  history.replaceEntry([])
  history.pushEntry(initialStack)
  return showStack(initialStack)
}

/**
 * Shows a page stack: closes pages that are no longer in it, and runs the `onShow` hooks of a page that is uncovered.
 */
async function showStack(next: OpenPage[], anew = false) {
  const previousTop = topPage.value
  const top = next.at(-1)
  const keepsTabs = !anew && getRouteEntry(next[0]?.route ?? '')?.tab
  for (const page of contexts.values()) {
    const isKept = next.some(({ id }) => id === page.id) || (keepsTabs && page.entry?.tab)
    if (!isKept) contexts.delete(page.id)
  }
  const isReturning = !!top && top.id !== previousTop?.id && contexts.has(top.id)
  if (top && !contexts.has(top.id)) {
    contexts.set(top.id, {
      ...top,
      get entry() {
        return getRouteEntry(top.route)
      },
      isRestored: next.length < stack.value.length,
      openedAutomatically: !('userActivation' in navigator && navigator.userActivation.isActive),
      onShow: new Set(),
      onHide: new Set(),
      onBack: [],
      unsavedChecks: new Set(),
    })
  }
  stack.value = next
  allowSwipeBack(next.length > 1)
  if (previousTop && previousTop.id !== top?.id) runHooks(previousTop.onHide)
  await nextTick()
  // A new page's hooks run when it is mounted.
  if (isReturning) runHooks(topPage.value?.onShow)
}

const runHooks = (hooks: Set<() => unknown> | undefined) => {
  for (const hook of [...(hooks ?? [])]) hook()
}

/** Runs the top page's `onShow` hooks, as when the app returns to the foreground or an earlier save ends. */
export const runShowHooks = () => {
  runHooks(topPage.value?.onShow)
}
export const runHideHooks = () => {
  runHooks(topPage.value?.onHide)
}

/** History changes are asynchronous, so calls run one by one. */
let navigationQueue: Promise<unknown> = Promise.resolve()
function enqueueNavigation(move: () => Promise<void>) {
  const queuedMove = navigationQueue.then(move)
  navigationQueue = queuedMove.catch(() => undefined)
  return queuedMove
}

/** `from`: the page that navigates, by default the top one. Null: opens on top of any page. */
export const navigateTo = (route: Route, query?: QueryInput, from?: PageContext | null) =>
  pushPage(newPage(route.slice(1), query), from)

/**
 * Opens a link given as text, including its query. `closeOthers`: closes all pages first. `isOwnLink`: the platform's operator
 * wrote the link, so its query is trusted. Returns false if no page has that route.
 */
export function openLink(link: string, { closeOthers = false, isOwnLink = false } = {}) {
  if (!isKnownRoute(parseLink(link).route)) return false
  const page = { ...createLinkedPage(link), linked: !isOwnLink }
  void (closeOthers ? replaceAllPages(page) : pushPage(page))
  return true
}

/** Opens an earlier page again. If a link had opened it, its query stays untrusted. */
export async function reopenPage(page: PageContext | undefined) {
  if (page && page !== topPage.value)
    await pushPage({ ...newPage(page.route, page.query), linked: page.linked })
}

/** Does nothing if `from` is no longer on top, so that two quick taps open only one page. */
function pushPage(page: OpenPage, from: PageContext | null | undefined = topPage.value) {
  if (getRouteEntry(page.route)?.tab) return switchTab(`/${page.route}` as Route, from)
  return enqueueNavigation(async () => {
    if (from && topPage.value !== from) return
    // If the user left the app but the site before it never loaded, the history must first return to the top page.
    await history.travelTo(stack.value.length)
    const next = [...stack.value, page]
    history.pushEntry(next)
    await showStack(next)
  })
}

/** `from`: the page that navigates. If another one is on top by now, nothing changes. */
export function redirectTo(route: Route, query?: QueryInput, from = topPage.value) {
  return enqueueNavigation(async () => {
    if (topPage.value !== from) return
    const next = [...stack.value.slice(0, -1), newPage(route.slice(1), query)]
    history.replaceEntry(next)
    await showStack(next)
  })
}

/** Closes all pages and opens a new one. */
export const reLaunch = (route: Route, query?: QueryInput) =>
  replaceAllPages(newPage(route.slice(1), query))

const replaceAllPages = (page: OpenPage) => enqueueNavigation(() => resetStack([page], true))

/** Switches to a tab. A tab keeps its page while the user looks at another. */
export function switchTab(route: Route, from?: PageContext | null) {
  return enqueueNavigation(async () => {
    if (from && topPage.value !== from) return
    const target = route.slice(1)
    for (const listener of tabSwitchListeners) listener(target)
    const existingTab = [...contexts.values()].find((page) => page.route === target)
    await resetStack([existingTab ? toStoredPage(existingTab) : newPage(target)], false)
  })
}

async function resetStack(next: OpenPage[], anew: boolean) {
  if (anew) {
    // Only a new entry removes the forward entries, which may hold another user's records.
    await history.travelTo(0)
    history.pushEntry(next)
  } else {
    await history.travelTo(1)
    history.replaceEntry(next)
  }
  await showStack(next, anew)
}

/** Pages must use `useNavigation` instead, which knows the calling page. */
export function navigateBack(steps = 1, from = topPage.value) {
  return enqueueNavigation(async () => {
    if (topPage.value !== from) return
    if (stack.value.length < 2) return leaveOnlyPage()
    const next = stack.value.slice(0, Math.max(1, stack.value.length - steps))
    await history.travelTo(next.length)
    await showStack(next)
  })
}

/** Leaves a page that was opened by its URL, with no page below. */
async function leaveOnlyPage() {
  const { entry, fallbackRoute } = topPage.value ?? {}
  if (!entry?.tab) await resetStack([newPage(fallbackRoute?.slice(1) ?? entryRoute)], true)
}

function handleHistoryChange(next: OpenPage[] | undefined) {
  void enqueueNavigation(async () => {
    if (!next) {
      const page = createLinkedPage(location.hash.slice(1))
      const nextStack = getRouteEntry(page.route)?.tab ? [page] : [...stack.value, page]
      history.replaceEntry(nextStack)
      return showStack(nextStack)
    }
    if (next.length < stack.value.length && handleBack())
      return history.travelTo(stack.value.length)
    // Going back, browsers skip a page that opened the next one without a tap: then only the top page may close. Other
    // moves may close several pages, up to one that holds input.
    const minDepth = topPage.value?.openedAutomatically ? stack.value.length - 1 : getUnsavedDepth()
    if (minDepth > next.length) {
      await history.travelTo(minDepth)
      return showStack(stack.value.slice(0, minDepth))
    }
    if (!next.length) return leaveApp()
    return showStack(next)
  })
}

/** Goes back to the site before the app. If there is none, the user stays in the app. */
async function leaveApp() {
  // The site before the app may respond slowly, and a step forward would cancel its loading.
  const unloadPromise = new Promise<true>((resolve) => {
    addEventListener('beforeunload', () => resolve(true), { once: true })
  })
  history.stepBack()
  if (!(await withTimeout(unloadPromise, 400))) await history.travelTo(stack.value.length)
}

/** Lets an open popup or the page itself handle "back". Returns whether one did. */
export function handleBack() {
  return closeUppermost() || [...(topPage.value?.onBack ?? [])].reverse().some((taken) => taken())
}

/** Goes back on the user's request, unless a popup or the page handles it. */
export function goBack() {
  if (!handleBack()) void navigateBack()
}

/** Handles the system's back key. Returns false if it should close the app. */
export function systemBack() {
  if (handleBack()) return true
  const hasPageBelow = stack.value.length > 1
  if (!hasPageBelow && topPage.value?.entry?.tab) return false
  if (hasPageBelow && topPage.value?.hostsWebPage) history.stepBack()
  else void navigateBack()
  return true
}

export const contextBelow = () => contexts.get(stack.value.at(-2)?.id ?? '')
