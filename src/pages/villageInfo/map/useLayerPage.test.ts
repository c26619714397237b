import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getVillageHomestays } from '@/api/village/villageLayerCalls'
import { navigateTo } from '@/app/pageStack'
import { countChange } from '@/app/savedChanges'
import { useVillageStore } from '@/store/useVillageStore'
import { useLayerPage } from './useLayerPage'

vi.mock('@/api/village/villageLayerCalls', { spy: true })
vi.mock('@/app/pageStack', { spy: true })

test('opens a record’s form immediately, but reloads a saved record first, so that the form doesn’t undo the save', async () => {
  setActivePinia(createPinia())
  const storePhone = (contact: string) =>
    vi.mocked(getVillageHomestays).mockResolvedValue({
      code: 200,
      msg: '',
      data: { rows: [{ id: '1', contact }], total: 1 },
    })
  vi.mocked(navigateTo).mockResolvedValue()
  let layer!: ReturnType<typeof useLayerPage>
  mount({
    setup() {
      layer = useLayerPage(
        () => ({ id: '9', name: '枫坪村', dictCode: '43' }),
        'homestays',
        () => '',
      )
      return () => null
    },
  })
  storePhone('13800000001')
  await layer.showLayer('homestays')
  storePhone('13800000002')
  await layer.itemActions.edit(layer.items.value[0]!)
  expect(useVillageStore().onePicDetail.contact).toBe('13800000001')
  countChange(['1'])
  await layer.itemActions.edit(layer.items.value[0]!)
  expect(useVillageStore().onePicDetail.contact).toBe('13800000002')
  expect(navigateTo).toHaveBeenCalledTimes(2)
})
