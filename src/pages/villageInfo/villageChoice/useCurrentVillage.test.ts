import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useVillageStore } from '@/store/useVillageStore'
import { useVillage, useVillageId } from './useCurrentVillage'

vi.mock('@/api/village/villageCalls', () => ({
  getVillage: async (id: string) => ({ code: 200, data: { id, name: '从服务器来' } }),
}))

/** Returns the village's record on a page that was opened with `pageVillageId`. */
async function loadPageVillage(pageVillageId?: string) {
  let village!: ReturnType<typeof useVillage>
  mount({
    setup() {
      const id = useVillageId(pageVillageId)
      village = useVillage(() => id.value, { allowStored: true })
      return () => null
    },
  })
  await vi.waitFor(() => expect(village.state.value).toBe('loaded'))
  return village.record.value
}

test('a page shows the village it was opened for, or else the current one', async () => {
  setActivePinia(createPinia())
  useVillageStore().setVillageInfo({ id: '1', name: '最近打开' })
  expect(await loadPageVillage()).toEqual({ id: '1', name: '最近打开' })
  expect(await loadPageVillage('2')).toEqual({ id: '2', name: '从服务器来' })
})
