import { computed, getCurrentScope, onScopeDispose } from 'vue'
import { onNetworkBack } from './onNetworkBack'
import { usePage } from './pageHooks'
import { type PageContext, topPage } from './pageStack'

interface PageLoad {
  page: PageContext | undefined
  /** Returns "loading", "failed" or "login"; any other state needs no retry. */
  getState: () => string
  retry: () => unknown
}

const pageLoads = new Set<PageLoad>()

/**
 * Repeats a failed load when the network is back, when the page is shown again, when the user pulls the page down, and
 * when the user opens a sheet or menu of this page that has no choices. `retry` must change the state immediately.
 */
export function useRetry(getState: PageLoad['getState'], retry: PageLoad['retry']) {
  const page = usePage()
  const load = { page, getState, retry }
  pageLoads.add(load)
  // Runs after the page's other hooks, which may already start this load.
  const onShow = () => queueMicrotask(() => /failed|login/.test(getState()) && retry())
  page?.onShow.add(onShow)
  // Other pages retry when shown: retrying all of them now would delay this one.
  onNetworkBack(() => getState() === 'failed' && (!page || topPage.value === page) && retry())
  if (getCurrentScope())
    onScopeDispose(() => {
      pageLoads.delete(load)
      page?.onShow.delete(onShow)
    })
}

/** Returns the common state of all loads of the calling component's page, and a function that repeats the failed ones. */
export function usePageLoads() {
  const page = usePage()
  const getLoads = () => [...pageLoads].filter((load) => load.page === page)
  return {
    state: computed(() => {
      const states = getLoads().map(({ getState }) => getState())
      return (['loading', 'failed'] as const).find((state) => states.includes(state)) ?? 'loaded'
    }),
    retryFailed: () =>
      Promise.all(
        getLoads()
          .filter(({ getState }) => getState() === 'failed')
          .map(({ retry }) => retry()),
      ),
  }
}
