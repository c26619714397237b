import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useAnswer } from '@/app/askPage'
import { emit } from '@/app/events'
import type { Route } from '@/app/featurePackage'
import { setPages } from '@/app/pageLoader'
import { initPageStack, navigateBack, navigateTo, topPage } from '@/app/pageStack'
import { usePlotPicker } from './plotPickers'

vi.mock('@/app/browserHistory', { spy: true })
vi.mock('@/app/pageHooks', () => ({
  usePage: () => topPage.value,
  useNavigation: () => ({ navigateBack }),
}))

const pickerRoute = 'pages/businessEntity/farmManage/myPlot/plotSelectList'

/** Simulates a form on the current page. */
function createForm() {
  const receivePlots = vi.fn()
  return { receivePlots, openPicker: effectScope().run(() => usePlotPicker(receivePlots))! }
}

setActivePinia(createPinia())

test('passes the selected plots only to the form that opened the picker, and ignores a late answer', async () => {
  const page = () => Promise.resolve({})
  setPages({ startupRoutes: { below: { page }, form: { page }, [pickerRoute]: { page } } })
  await initPageStack('below')
  const formBelow = createForm()
  await navigateTo('/form' as Route)
  const form = createForm()
  // The page that opened the form passes it a plot.
  emit('selectPlotList', ['大田'])

  void form.openPicker([])
  await vi.waitFor(() => expect(topPage.value?.route).toBe(pickerRoute))
  const answer = useAnswer('selectPlotList')
  await answer(['秧田'])
  await answer(['太晚'])
  await vi.waitFor(() => expect(form.receivePlots.mock.calls).toEqual([[['大田']], [['秧田']]]))
  expect(formBelow.receivePlots).not.toHaveBeenCalled()
})
