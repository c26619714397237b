import { watch } from 'vue'
import { type AppEvents, callListeners } from './events'
import type { Route } from './featurePackage'
import { confirm } from './messages'
import { useNavigation, usePage } from './pageHooks'
import type { QueryInput } from './pageLink'
import {
  getContextBelow,
  getOpenRoutes,
  mountedPages,
  navigateTo,
  type PageContext,
  topPage,
} from './pageStack'

const answers = new WeakMap<PageContext, unknown>()

/** Opens a page and resolves to its answer when it closes; to undefined if the user went back without an answer. */
export async function askPage<Answer>(route: Route, query?: QueryInput) {
  await navigateTo(route, query)
  const page = topPage.value
  if (!page) return undefined
  await waitUntilClosed(page)
  return answers.get(page) as Answer | undefined
}

const waitUntilClosed = (page: PageContext) =>
  new Promise<void>((resolve) => {
    const isOpen = () => mountedPages.value.includes(page)
    if (isOpen()) watch(isOpen, () => resolve(), { once: true, flush: 'sync' })
    else resolve()
  })

/**
 * For a page that only returns data to the page below. After a restart, the page below no longer waits for the data, so
 * a dialog sends the user back before any work is lost.
 */
export function useCallerCheck() {
  const { navigateBack } = useNavigation()
  const isCallerLost = getOpenRoutes().length > 1 && !getContextBelow()
  if (!isCallerLost) return
  const [title, content] = ['请返回后重新进入', '这里选的、画的内容带不回上一页了。']
  void confirm({ title, content, confirmText: '返回', singleButton: true }).then(() =>
    navigateBack(),
  )
}

/**
 * For a page opened by `askPage`: returns a function that sends the answer and goes back. It also emits `event` for
 * other listeners.
 */
export function useAnswer<Name extends 'refreshData' | 'getMapData' | 'selectPlotList'>(
  event: Name,
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  useCallerCheck()
  return async (answer: AppEvents[Name]) => {
    // The user may have left while the page was waiting for the server.
    if (page && topPage.value !== page) return
    if (page) answers.set(page, answer)
    callListeners(event, answer)
    await navigateBack()
  }
}
