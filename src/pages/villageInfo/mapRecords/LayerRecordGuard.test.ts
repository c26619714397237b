import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getVillage } from '@/api/village/villageCalls'
import { getVillageHomestays } from '@/api/village/villageLayerCalls'
import { pageKey } from '@/app/pageHooks'
import { useVillageStore } from '@/store/useVillageStore'
import LayerRecordGuard from './LayerRecordGuard.vue'
import { getPassedRecord } from './layerRecordHandOver'

vi.mock('@/api/village/villageCalls')
vi.mock('@/api/village/villageLayerCalls')

test.each([
  ['shows the record that the map has passed', false, 'old'],
  ['loads the record of a link, whatever the map has passed before', true, 'new'],
])('%s', async (_, linked, expectedPhone) => {
  setActivePinia(createPinia())
  const record = { id: '1', contact: 'old' }
  useVillageStore().setVillageOnePicDetail(record)
  const village = { id: '9', name: '枫坪村', dictCode: '43' }
  vi.mocked(getVillage).mockResolvedValue({ code: 200, msg: '', data: village })
  const data = { rows: [{ ...record, contact: 'new' }], total: 1 }
  vi.mocked(getVillageHomestays).mockResolvedValue({ code: 200, msg: '', data })
  const page = {
    linked,
    query: { id: '1', villageId: '9' },
    onShow: new Set<() => unknown>(),
    unsavedChecks: new Set(),
  }
  const guard = mount(LayerRecordGuard, {
    props: { layer: 'homestays' },
    slots: { default: () => getPassedRecord<typeof record>().contact },
    global: { provide: { [pageKey as symbol]: page } },
  })
  page.onShow.forEach((hook) => hook())
  await flushPromises()
  expect(guard.text()).toBe(expectedPhone)
})
