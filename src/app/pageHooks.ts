import { getCurrentScope, inject, type InjectionKey, onMounted, onScopeDispose } from 'vue'
import type { Route } from './featurePackage'
import type { QueryInput } from './pageLink'
import {
  getContextBelow,
  getOpenRoutes,
  navigateBack,
  navigateTo,
  type PageContext,
  redirectTo,
  topPage,
} from './pageStack'

export const pageKey: InjectionKey<PageContext> = Symbol('page')

/** Returns the page that contains the calling component; undefined outside of any page. */
export const usePage = () => inject(pageKey, undefined)

/**
 * Returns navigation functions that do nothing unless the calling component's page is on top. Use them after awaiting a
 * response, since the user may have gone back and opened another page.
 */
export function useNavigation() {
  const page = usePage()
  return {
    navigateBack: (steps?: number) => navigateBack(steps, page),
    navigateTo: (route: Route, query?: QueryInput) => navigateTo(route, query, page),
    redirectTo: (route: Route, query?: QueryInput) => redirectTo(route, query, page),
  }
}

const onCleanup = (cleanup: () => void) => {
  if (getCurrentScope()) onScopeDispose(cleanup)
}

/** Runs `hook` when the component is mounted, unless another page is on top, and each time its page is shown again. */
export function onPageShow(hook: () => unknown) {
  const page = usePage()
  onMounted(() => {
    if (!page || topPage.value === page) hook()
    page?.onShow.add(hook)
  })
  onCleanup(() => page?.onShow.delete(hook))
}

export function onPageHide(hook: () => unknown) {
  const page = usePage()
  page?.onHide.add(hook)
  onCleanup(() => page?.onHide.delete(hook))
}

/** Runs `handler` before the back key, gesture or arrow closes the page. If it returns true, the page stays open. */
export function onBackPress(handler: () => boolean | undefined) {
  const page = usePage()
  page?.onBack.push(handler)
  onCleanup(() => page?.onBack.splice(page.onBack.indexOf(handler), 1))
}

/** Registers a check for input that would be lost with the page. To ask the user as well, use `useAskBeforeLeaving`. */
export function registerUnsavedCheck(hasUnsavedInput: () => boolean) {
  const page = usePage()
  page?.unsavedChecks.add(hasUnsavedInput)
  onCleanup(() => page?.unsavedChecks.delete(hasUnsavedInput))
}

/** Registers uploads, so that the page's form detects added and removed files. `getUrls` returns a lasting URL of each. */
export function registerUploads(getUrls: () => string[]) {
  const page = usePage()
  page?.uploads.add(getUrls)
  onCleanup(() => page?.uploads.delete(getUrls))
}

/**
 * Returns a function for code that fills in fields without the user, such as a record that has just loaded. The page's
 * form doesn't take this for a change by the user.
 */
export function useAutofill() {
  const page = usePage()
  return (fill: () => void) => void (page?.runAutofill ? page.runAutofill(fill) : fill())
}

/**
 * Returns the members that the page below exposes with `defineExpose`. Check that a member exists before you use it,
 * since any page may be below.
 */
export const getInstanceBelow = <Exposed extends object>() =>
  (getContextBelow()?.instance ?? {}) as Partial<Exposed>

/** Returns the route of the page below, without a leading "/"; empty if there is no page below. */
export const getRouteBelow = () => getOpenRoutes().at(-2) ?? ''
