import { watch } from 'vue'
import { type AppEvents, emit } from './events'
import type { Route } from './featurePackage'
import { useNavigation, usePage } from './pageHooks'
import type { QueryInput } from './pageLink'
import { livePages, navigateTo, type PageContext, topPage } from './pageStack'

const answers = new WeakMap<PageContext, unknown>()

/** Opens a page for an answer, and waits until it closes. Nothing where the user went back without one. */
export async function askPage<Answer>(route: Route, given?: QueryInput) {
  await navigateTo(route, given)
  const page = topPage.value
  if (!page) return undefined
  await closed(page)
  return answers.get(page) as Answer | undefined
}

const closed = (page: PageContext) =>
  new Promise<void>((resolve) => {
    const isOpen = () => livePages.value.includes(page)
    if (isOpen()) watch(isOpen, () => resolve(), { once: true, flush: 'sync' })
    else resolve()
  })

/**
 * For a page that is opened by `askPage`: the function that answers and goes back. Others, who may listen,
 * are told by the event.
 */
export function useAnswer<Name extends 'refreshData' | 'getMapData' | 'selectPlotList'>(
  event: Name,
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  return async (answer: AppEvents[Name]) => {
    // It may have been left while it was still asking the server.
    if (page && topPage.value !== page) return
    if (page) answers.set(page, answer)
    emit(event, answer)
    await navigateBack()
  }
}
