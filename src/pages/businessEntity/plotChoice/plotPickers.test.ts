import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useAnswer } from '@/app/askPage'
import { emit } from '@/app/events'
import type { Route } from '@/app/featurePackage'
import { setPages } from '@/app/pageLoader'
import { navigateBack, navigateTo, startPages, topPage } from '@/app/pageStack'
import { usePlotPicker } from './plotPickers'

vi.mock('@/app/browserHistory', { spy: true })
vi.mock('@/app/pageHooks', () => ({
  usePage: () => topPage.value,
  useNavigation: () => ({ navigateBack }),
}))

const pickerRoute = 'pages/businessEntity/farmManage/myPlot/plotSelectList'

/** Simulates a form on the current page; `taken` receives its plots. */
function createForm() {
  const taken = vi.fn()
  return { taken, pick: effectScope().run(() => usePlotPicker(taken))! }
}

setActivePinia(createPinia())

test('passes chosen plots only to the form that opened the picker, and none after it closes', async () => {
  const page = () => Promise.resolve({})
  setPages({ startupRoutes: { below: { page }, form: { page }, [pickerRoute]: { page } } })
  await startPages('below')
  const formBelow = createForm()
  await navigateTo('/form' as Route)
  const form = createForm()
  // The page that opened the form passes it a plot.
  emit('selectPlotList', ['大田'])

  void form.pick([])
  await vi.waitFor(() => expect(topPage.value?.route).toBe(pickerRoute))
  const answer = useAnswer('selectPlotList')
  await answer(['秧田'])
  await answer(['太晚'])
  await vi.waitFor(() => expect(form.taken.mock.calls).toEqual([[['大田']], [['秧田']]]))
  expect(formBelow.taken).not.toHaveBeenCalled()
})
