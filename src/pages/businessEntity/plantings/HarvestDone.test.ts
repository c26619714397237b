import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getHarvests, type Harvest } from '@/api/farm/harvestCalls'
import type { Planting } from '@/api/farm/plantingCalls'
import HarvestDone from './HarvestDone.vue'

vi.mock('@/api/farm/harvestCalls')
const redirectTo = vi.hoisted(() => vi.fn())
vi.mock('@/app/pageHooks', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useNavigation: () => ({ redirectTo }),
}))

test('opens the product form only with the harvest, without which buyers can’t see the product’s origin', async () => {
  const planting = { id: '7', name: '泰优390', classify: '0101' } as Planting
  vi.mocked(getHarvests).mockRejectedValue(new Error('offline'))
  const page = mount(HarvestDone, {
    props: { planting, output: '300', harvestTime: '2026-07-02 09:00:00', remark: '' },
    global: { stubs: { OutcomePage: { template: '<div><slot /></div>' } } },
  })
  const sell = async () => {
    await page.get('button').trigger('click')
    await flushPromises()
  }
  await sell()
  expect(redirectTo).not.toHaveBeenCalled()

  const harvest = { plantId: '7', output: 300 }
  const rows = [
    { ...harvest, id: '6', harvestTime: '2026-07-01 09:00:00' },
    { ...harvest, id: '8', harvestTime: '2026-07-02 09:00:00' },
  ] as Harvest[]
  vi.mocked(getHarvests).mockResolvedValueOnce({ code: 200, msg: '', data: { rows, total: 2 } })
  await sell()
  expect(redirectTo).toHaveBeenCalledWith(expect.anything(), {
    formData: expect.objectContaining({ harvestId: '8' }) as object,
  })
})
