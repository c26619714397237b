import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { updateCheckPlots } from '@/api/survey/cropsCheckCalls'
import { navigateBack } from '@/app/pageStack'
import { fake } from '@/device/facility'
import { position } from '@/device/position'
import { storage } from '@/device/storage'
import CheckedPlotEditPage from './CheckedPlotEditPage.vue'

// The real `navigateBack` would change the top page before the next mount.
vi.mock('@/app/pageStack', { spy: true })
vi.mocked(navigateBack).mockResolvedValue()
vi.mock('@/api/survey/cropsCheckCalls', () => ({
  getCheckPlot: async () => ({ code: 200, data: { dkbm: '1', type2: '早稻', jd: 112, wd: 28 } }),
  getTaskLimits: async () => ({ code: 200, data: {} }),
  updateCheckPlots: vi.fn(async () => ({ code: 200, msg: '' })),
}))

test('a correction keeps the check’s position if a supervisor makes it or the phone’s position is imprecise', async () => {
  setActivePinia(createPinia())
  fake(position, {
    async watch(_, listener) {
      // Typical indoors: the position of the nearest radio mast.
      listener({ lon: 114, lat: 30, accuracy: 2000, altitude: null, time: Date.now() })
      return () => {}
    },
  })
  const getSentCheck = async (role: string) => {
    const page = mount(CheckedPlotEditPage, { props: { dkbm: '1', role } })
    await flushPromises()
    await page.find('form').trigger('submit')
    await flushPromises()
    return vi.mocked(updateCheckPlots).mock.lastCall?.[0]
  }
  expect(await getSentCheck('2')).toMatchObject({ type2: '早稻', jd: 112, wd: 28 })
  storage.set('savePostion', { longitude: 113, latitude: 29, time: Date.now() })
  expect(await getSentCheck('2')).toMatchObject({ jd: 113, wd: 29 })
  expect(await getSentCheck('1')).toMatchObject({ jd: 112, wd: 28 })
})
