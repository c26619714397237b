import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { askPage, useAnswer } from './askPage'
import { getStoredPages } from './browserHistory'
import { onEvent } from './events'
import type { Route } from './featurePackage'
import { dialogs } from './messages'
import { setPages } from './pageLoader'
import { getOpenRoutes, initPageStack, navigateBack, topPage } from './pageStack'

vi.mock('./browserHistory', { spy: true })
vi.mock('./pageHooks', () => ({
  usePage: () => topPage.value,
  useNavigation: () => ({ navigateBack }),
}))

setActivePinia(createPinia())

test('askPage resolves to the page’s answer, which is also emitted; without an answer, to undefined', async () => {
  const page = () => Promise.resolve({})
  setPages({ startupRoutes: { form: { page }, classes: { page } } })
  await initPageStack('form')
  const listener = vi.fn()
  effectScope().run(() => onEvent('refreshData', listener))

  for (const answer of ['水稻', undefined]) {
    const answerPromise = askPage<string>('/classes' as Route)
    await vi.waitFor(() => expect(topPage.value?.route).toBe('classes'))
    await (answer ? useAnswer('refreshData')(answer) : navigateBack())
    expect(await answerPromise).toBe(answer)
  }
  expect(listener.mock.calls).toEqual([['水稻']])
  expect(dialogs).toHaveLength(0)
})

test('after a restart, a page that askPage had opened shows a dialog and navigates back', async () => {
  const storedPages = ['form', 'classes'].map((route) => ({ id: route, route, query: {} }))
  vi.mocked(getStoredPages).mockReturnValueOnce(storedPages)
  await initPageStack('form')
  useAnswer('refreshData')
  await dialogs[0]?.answer(true)
  await vi.waitFor(() => expect(getOpenRoutes()).toEqual(['form']))
})
