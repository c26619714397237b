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

/** The page that a component stands on. Blocks shown outside of any page have none. */
export const usePage = () => inject(pageKey, undefined)

/**
 * Navigation for the page that a component stands on. It does nothing once another page lies on top. Use it after
 * waiting for an answer: the user may have gone back himself, and on to another page.
 */
export function useNavigation() {
  const page = usePage()
  return {
    navigateBack: (steps?: number) => navigateBack(steps, page),
    navigateTo: (route: Route, query?: QueryInput) => navigateTo(route, query, page),
    redirectTo: (route: Route, query?: QueryInput) => redirectTo(route, query, page),
  }
}

const whileAlive = (end: () => void) => {
  if (getCurrentScope()) onScopeDispose(end)
}

/** Runs once the component is on the screen, and each time its page comes back to it. */
export function onPageShow(hook: () => unknown) {
  const page = usePage()
  onMounted(() => {
    if (!page || topPage.value === page) hook()
    page?.onShow.add(hook)
  })
  whileAlive(() => page?.onShow.delete(hook))
}

export function onPageHide(hook: () => unknown) {
  const page = usePage()
  page?.onHide.add(hook)
  whileAlive(() => page?.onHide.delete(hook))
}

/** Asked before the page closes by the back key, the gesture or the arrow: true keeps it open. */
export function onBackPress(taken: () => boolean | undefined) {
  const page = usePage()
  page?.onBack.push(taken)
  whileAlive(() => page?.onBack.splice(page.onBack.indexOf(taken), 1))
}

/** Tells of what would be lost with the page. To ask the user as well, take `useAskBeforeLeaving`. */
export function holdInput(holds: () => boolean) {
  const page = usePage()
  page?.holds.add(holds)
  whileAlive(() => page?.holds.delete(holds))
}

/** What the page below offers with `defineExpose`. Test for a member before you use it. */
export const pageBelow = <Offered extends object>() =>
  (contextBelow()?.instance ?? {}) as Partial<Offered>

/** Route of the page below, without a leading "/"; empty when there is none. */
export const routeBelow = () => openRoutes().at(-2) ?? ''
