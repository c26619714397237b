import { type ComponentPublicInstance, computed, nextTick, shallowReactive, shallowRef } from 'vue'
import { allowSwipeBack } from '@/device/appShell'
import { withTimeout } from '@/utils/withTimeout'
import type { OpenPage } from './browserHistory'
import * as history from './browserHistory'
import { closeTopPopup } from './closeTopPopup'
import type { Route, RouteEntry } from './featurePackage'
import { parseLink, type QueryInput, toQuery } from './pageLink'
import { getRouteEntry, isKnownRoute } from './pageLoader'

/** Runtime state of an open page. */
export interface PageContext extends OpenPage {
  /** The page's entry in the route table; undefined until its package has loaded. */
  readonly entry: RouteEntry | undefined
  /** Created while the stack shrinks, as when going back after a reload: appears without a transition. */
  isUncovered: boolean
  /** Opened without a recent tap, or in a browser that can't tell. */
  wasOpenedAutomatically: boolean
  onShow: Set<() => unknown>
  onHide: Set<() => unknown>
  /** The latest listener is called first; one that returns true has handled the back key. */
  onBack: (() => boolean | undefined)[]
  /** Where "back" navigates when no page is below; by default the home tab. */
  fallbackRoute?: Route
  /** Contains a web page with its own history: the system's back key goes back there first. */
  hostsWebPage?: boolean
  /** The page's title or name, for messages about the page. */
  title?: string
  /** Checks for input that closing the page would discard. */
  unsavedChecks: Set<() => boolean>
  /** The page is sending a request and will report the result itself, wherever the user is by then. */
  reportsOutcome?: boolean
  /** Functions that return the URLs of uploaded files, which a form compares like its record. */
  uploads: Set<() => string[]>
  /** Runs code that fills in fields. These changes aren't user input, so leaving needs no confirmation. */
  runAutofill?: (fill: () => void) => unknown
  instance?: ComponentPublicInstance
}

const stack = shallowRef<OpenPage[]>([])
const contexts = shallowReactive(new Map<string, PageContext>())
const tabSwitchListeners: ((route: string) => void)[] = []

let entryRoute = ''
let pageCounter = 0

export const topPage = computed(() => contexts.get(stack.value.at(-1)?.id ?? ''))
/** All mounted pages, in order of creation. A page never moves in the DOM, so it keeps its scroll position. */
export const mountedPages = computed(() => [...contexts.values()])
/** Returns a page's stacking level; 0 for an inactive tab. */
export const getStackLevel = (page: PageContext) =>
  stack.value.findIndex(({ id }) => id === page.id) + 1
export const getOpenRoutes = () => stack.value.map(({ route }) => route)
/** Whether the page holds input that the user would lose. Check this before closing a page automatically. */
export const hasUnsavedInput = (page?: PageContext) =>
  [...(page?.unsavedChecks ?? [])].some((check) => check())
export const hasUnsavedPages = () => mountedPages.value.some(hasUnsavedInput)
/** Returns the depth of the highest page below the top one that has unsaved input. Going back must stop there. */
const getUnsavedDepth = () =>
  stack.value.slice(0, -1).findLastIndex(({ id }) => hasUnsavedInput(contexts.get(id))) + 1
export const hasUnsavedPageBelow = () => getUnsavedDepth() > 0

/** Registers a listener that runs before each tab switch, by a page or by the user. */
export const beforeTabSwitch = (listener: (route: string) => void) => {
  tabSwitchListeners.push(listener)
}

const createPage = (route: string, query: QueryInput = {}): OpenPage => ({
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
  return { ...createPage(route || entryRoute, query), linked: true }
}

/** Opens the app at its URL, or restores the page stack after a reload. */
export async function initPageStack(entry: string) {
  entryRoute = entry
  history.onTravel(handleHistoryChange)
  const storedPages = history.getStoredPages()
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
 * Tabs stay mounted while a tab is at the bottom of the stack, unless `shouldCloseTabs` is set.
 */
async function showStack(nextStack: OpenPage[], shouldCloseTabs = false) {
  const previousTop = topPage.value
  const top = nextStack.at(-1)
  const keepsTabs = !shouldCloseTabs && getRouteEntry(nextStack[0]?.route ?? '')?.tab
  for (const page of contexts.values()) {
    const isKept = nextStack.some(({ id }) => id === page.id) || (keepsTabs && page.entry?.tab)
    if (!isKept) contexts.delete(page.id)
  }
  const isReturning = !!top && top.id !== previousTop?.id && contexts.has(top.id)
  if (top && !contexts.has(top.id)) {
    contexts.set(top.id, {
      ...top,
      get entry() {
        return getRouteEntry(top.route)
      },
      isUncovered: nextStack.length < stack.value.length,
      wasOpenedAutomatically: !('userActivation' in navigator && navigator.userActivation.isActive),
      onShow: new Set(),
      onHide: new Set(),
      onBack: [],
      unsavedChecks: new Set(),
      uploads: new Set(),
    })
  }
  stack.value = nextStack
  allowSwipeBack(nextStack.length > 1)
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

/** Changes of the browser's history are asynchronous, so navigation calls run one after another. */
let navigationQueue: Promise<unknown> = Promise.resolve()
function enqueueNavigation(move: () => Promise<void>) {
  const queuedMove = navigationQueue.then(move)
  navigationQueue = queuedMove.catch(() => undefined)
  return queuedMove
}

/** `from`: opens nothing unless this page is still on top; by default the page that is on top now. Null: always opens. */
export const navigateTo = (route: Route, query?: QueryInput, from?: PageContext | null) =>
  pushPage(createPage(route.slice(1), query), from)

/**
 * Opens the page that a link refers to. `closeOthers`: closes all pages first or, if one below has unsaved input, only
 * returns to it. `isOwnLink`: the platform's operator wrote the link, so its query is trusted. Returns false if the route
 * is unknown.
 */
export function openLink(link: string, { closeOthers = false, isOwnLink = false } = {}) {
  if (!isKnownRoute(parseLink(link).route)) return false
  const page = { ...createLinkedPage(link), linked: !isOwnLink }
  void (closeOthers ? replaceOtherPages(page) : pushPage(page))
  return true
}

/** Opens a page again that may have been closed. If a link had opened it, its query stays untrusted. */
export async function reopenPage(page: PageContext | undefined) {
  if (page && page !== topPage.value)
    await pushPage({ ...createPage(page.route, page.query), linked: page.linked })
}

/** Does nothing if `from` is no longer on top, so that two quick taps open only one page. */
function pushPage(page: OpenPage, from: PageContext | null | undefined = topPage.value) {
  if (getRouteEntry(page.route)?.tab) return switchTab(`/${page.route}` as Route, from)
  return enqueueNavigation(async () => {
    if (from && topPage.value !== from) return
    // If the user tried to leave the app but the previous site never loaded, the history must return to the top page.
    await history.travelTo(stack.value.length)
    const nextStack = [...stack.value, page]
    history.pushEntry(nextStack)
    await showStack(nextStack)
  })
}

/** `from`: the page that navigates. If another one is on top by now, nothing changes. */
export function redirectTo(route: Route, query?: QueryInput, from = topPage.value) {
  return enqueueNavigation(async () => {
    if (topPage.value !== from) return
    const nextStack = [...stack.value.slice(0, -1), createPage(route.slice(1), query)]
    history.replaceEntry(nextStack)
    await showStack(nextStack)
  })
}

/** Closes all pages and opens a new one. */
export const reLaunch = (route: Route, query?: QueryInput) =>
  enqueueNavigation(() => resetStack([createPage(route.slice(1), query)], true))

/** Like `reLaunch`, but on the user's request: doesn't close a page with unsaved input. */
const replaceOtherPages = (page: OpenPage) =>
  enqueueNavigation(async () => {
    if (!(await returnToUnsavedPage())) await resetStack([page], true)
  })

/** Goes back to the highest page below the top one that has unsaved input. Returns false if there is none. */
async function returnToUnsavedPage() {
  const depth = getUnsavedDepth()
  if (!depth) return false
  await history.travelTo(depth)
  await showStack(stack.value.slice(0, depth))
  return true
}

/** Switches to a tab, unless a page below has unsaved input: then opens that page. The previous tab stays mounted. */
export function switchTab(route: Route, from?: PageContext | null) {
  return enqueueNavigation(async () => {
    if ((from && topPage.value !== from) || (await returnToUnsavedPage())) return
    const target = route.slice(1)
    for (const listener of tabSwitchListeners) listener(target)
    const existingTab = [...contexts.values()].find((page) => page.route === target)
    await resetStack([existingTab ? toStoredPage(existingTab) : createPage(target)], false)
  })
}

async function resetStack(nextStack: OpenPage[], shouldCloseTabs: boolean) {
  if (shouldCloseTabs) {
    // Only a new entry removes the forward entries, which may hold another user's records.
    await history.travelTo(0)
    history.pushEntry(nextStack)
  } else {
    await history.travelTo(1)
    history.replaceEntry(nextStack)
  }
  await showStack(nextStack, shouldCloseTabs)
}

/** Goes back, unless `from` is no longer on top. Pages must call `useNavigation`, which passes the calling page. */
export function navigateBack(steps = 1, from = topPage.value) {
  return enqueueNavigation(async () => {
    if (topPage.value !== from) return
    if (stack.value.length < 2) return leaveOnlyPage()
    const nextStack = stack.value.slice(0, Math.max(1, stack.value.length - steps))
    await history.travelTo(nextStack.length)
    await showStack(nextStack)
  })
}

/** Leaves a page that has no page below, such as one opened by its URL. A tab stays open. */
async function leaveOnlyPage() {
  const { entry, fallbackRoute } = topPage.value ?? {}
  if (!entry?.tab) await resetStack([createPage(fallbackRoute?.slice(1) ?? entryRoute)], true)
}

function handleHistoryChange(targetStack: OpenPage[] | undefined) {
  void enqueueNavigation(async () => {
    if (!targetStack) {
      const page = createLinkedPage(location.hash.slice(1))
      const nextStack = getRouteEntry(page.route)?.tab ? [page] : [...stack.value, page]
      history.replaceEntry(nextStack)
      return showStack(nextStack)
    }
    if (targetStack.length < stack.value.length && handleBack())
      return history.travelTo(stack.value.length)
    // When going back, browsers skip a page that opened the next one without a tap, so close only the top page then.
    // Otherwise, going back may close several pages, but none with unsaved input.
    const minDepth = topPage.value?.wasOpenedAutomatically
      ? stack.value.length - 1
      : getUnsavedDepth()
    if (minDepth > targetStack.length) {
      await history.travelTo(minDepth)
      return showStack(stack.value.slice(0, minDepth))
    }
    if (!targetStack.length) return hasReplacedOthers() ? leaveOnlyPage() : leaveApp()
    return showStack(targetStack)
  })
}

/** Whether the only open page has replaced the app's other pages, so that the site before the app isn't the previous one. */
function hasReplacedOthers() {
  const { linked, entry } = topPage.value ?? {}
  return stack.value.length === 1 && !linked && !entry?.tab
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
  return (
    closeTopPopup() || [...(topPage.value?.onBack ?? [])].reverse().some((listener) => listener())
  )
}

/** Goes back on the user's request, unless a popup or the page handles it. */
export function goBack() {
  if (!handleBack()) void navigateBack()
}

/** Handles the system's back key. Returns false if it should close the app. */
export function handleBackKey() {
  if (handleBack()) return true
  const hasPageBelow = stack.value.length > 1
  if (!hasPageBelow && topPage.value?.entry?.tab) return false
  if (hasPageBelow && topPage.value?.hostsWebPage) history.stepBack()
  else void navigateBack()
  return true
}

export const getContextBelow = () => contexts.get(stack.value.at(-2)?.id ?? '')
