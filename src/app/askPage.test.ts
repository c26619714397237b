import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { askPage, useAnswer } from './askPage'
import { keptPages } from './browserHistory'
import { onEvent } from './events'
import type { Route } from './featurePackage'
import { dialogs } from './messages'
import { setPages } from './pageLoader'
import { navigateBack, openRoutes, startPages, topPage } from './pageStack'

vi.mock('./browserHistory', { spy: true })
vi.mock('./pageHooks', () => ({
  usePage: () => topPage.value,
  useNavigation: () => ({ navigateBack }),
}))

setActivePinia(createPinia())

test('askPage returns the answer of the opened page, which is also emitted as an event, or undefined', async () => {
  const page = () => Promise.resolve({})
  setPages({ startupRoutes: { form: { page }, classes: { page } } })
  await startPages('form')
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

test('a page opened by askPage before a restart shows a dialog, then navigates back', async () => {
  const storedPages = ['form', 'classes'].map((route) => ({ id: route, route, query: {} }))
  vi.mocked(keptPages).mockReturnValueOnce(storedPages)
  await startPages('form')
  useAnswer('refreshData')
  await dialogs[0]?.answer(true)
  await vi.waitFor(() => expect(openRoutes()).toEqual(['form']))
})
