import { getCurrentScope, inject, type InjectionKey, onMounted, onScopeDispose } from 'vue'
import type { Route } from './featurePackage'
import type { QueryInput } from './pageLink'
import {
  contextBelow,
  navigateBack,
  navigateTo,
  openRoutes,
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

const onCleanup = (end: () => void) => {
  if (getCurrentScope()) onScopeDispose(end)
}

/** Runs `hook` when the component is mounted, and each time its page is shown again. */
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

/** Runs `handler` before the back key, gesture or arrow closes the page; returning true keeps it open. */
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

/** Returns what the page below exposes with `defineExpose`. Check that a member exists before you use it. */
export const pageBelow = <Offered extends object>() =>
  (contextBelow()?.instance ?? {}) as Partial<Offered>

/** Route of the page below, without a leading "/"; empty when there is none. */
export const routeBelow = () => openRoutes().at(-2) ?? ''
