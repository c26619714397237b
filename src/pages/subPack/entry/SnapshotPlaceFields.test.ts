import { shallowMount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { getRegion, getRegionCodeOfAddress } from '@/api/place/regionCalls'
import PlaceField from '@/components/place/map/PlaceField.vue'
import { newForm } from './snapshotDraft'
import SnapshotPlaceFields from './SnapshotPlaceFields.vue'

vi.mock('@/api/place/regionCalls', () => ({
  getRegion: vi.fn(async ({ code }: { code: string }) => ({ data: { code, name: '霁塘社区' } })),
  getRegionCodeOfAddress: vi.fn(),
}))

test('keeps the stored region until the region of the new place is known', async () => {
  const form = reactive({
    ...newForm(),
    address: '枫坪村1号',
    dictCode: 43_0001,
    dictName: '枫坪村',
  })
  const fields = shallowMount(SnapshotPlaceFields, {
    props: { modelValue: form },
    global: { renderStubDefaultSlot: true },
  })
  const pick = async () => {
    fields.findComponent(PlaceField).vm.$emit('pick', { address: '', lon: 113, lat: 28 })
    await new Promise((resolve) => setTimeout(resolve))
    return form.dictName
  }
  vi.mocked(getRegionCodeOfAddress).mockRejectedValueOnce(new Error('silent'))
  expect(await pick()).toBe('枫坪村')
  expect(getRegion).not.toHaveBeenCalled()
  vi.mocked(getRegionCodeOfAddress).mockResolvedValueOnce('430002')
  expect(await pick()).toBe('霁塘社区')
})
