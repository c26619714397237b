import { shallowMount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { reactive, watch } from 'vue'
import { getRegionCodeOfAddress, getRegionPath } from '@/api/place/regionCalls'
import PlaceField from '@/components/place/map/PlaceField.vue'
import RegionField from '@/components/place/region/RegionField.vue'
import { useUserStore } from '@/store/useUserStore'
import { createForm } from './snapshotDraft'
import SnapshotPlaceFields from './SnapshotPlaceFields.vue'

vi.mock('@/api/place/regionCalls', () => ({
  getRegionPath: vi.fn(async ({ code }: { code: string }) => ({
    data: { data: [{ code, name: '霁塘社区' }] },
  })),
  getRegionCodeOfAddress: vi.fn(),
}))

vi.mock('@/components/place/locateDevice', () => ({
  getCurrentPosition: async () => ({}),
  lookUpAddress: async () => {},
}))

beforeEach(() => void setActivePinia(createPinia()))

test('after another place is picked, keeps the stored region until the new one is found', async () => {
  const form = reactive({
    ...createForm(),
    address: '枫坪村1号',
    dictCode: 43_0001,
    dictName: '枫坪村',
  })
  const fields = shallowMount(SnapshotPlaceFields, {
    props: { modelValue: form },
    global: { renderStubDefaultSlot: true },
  })
  const pickPlace = async () => {
    fields.findComponent(PlaceField).vm.$emit('pick', { address: '霁塘社区1号', lon: 113, lat: 28 })
    await new Promise((resolve) => setTimeout(resolve))
    return form.dictName
  }
  vi.mocked(getRegionCodeOfAddress).mockRejectedValueOnce(new Error('silent'))
  expect(await pickPlace()).toBe('枫坪村')
  expect(getRegionPath).not.toHaveBeenCalled()
  vi.mocked(getRegionCodeOfAddress).mockResolvedValueOnce('430002')
  expect(await pickPlace()).toBe('霁塘社区')
  expect(getRegionCodeOfAddress).toHaveBeenLastCalledWith({ address: '霁塘社区1号' })
})

test('typing an address in another county updates the region if found, unless the user has chosen the region', async () => {
  vi.mocked(getRegionCodeOfAddress).mockResolvedValue('430002')
  const form = reactive({
    ...createForm(),
    address: '枫坪村1号',
    dictCode: '430001',
    dictName: '枫坪村',
  })
  const fields = shallowMount(SnapshotPlaceFields, {
    props: { modelValue: form },
    global: { renderStubDefaultSlot: true },
  })
  const typeAddress = async (address: string) => {
    form.address = address
    fields.findComponent(PlaceField).vm.$emit('blur')
    await new Promise((resolve) => setTimeout(resolve))
    return form.dictName
  }
  expect(await typeAddress('村口超市旁边')).toBe('枫坪村')
  expect(await typeAddress('霖渚县霁塘社区')).toBe('霁塘社区')
  vi.mocked(getRegionCodeOfAddress).mockResolvedValueOnce(undefined)
  expect(await typeAddress('漪邑县老石桥')).toBe('霁塘社区')
  fields.findComponent(RegionField).vm.$emit('choose', [{ code: '430003', name: '栎垸村' }])
  expect(await typeAddress('漪邑县枫坪村')).toBe('栎垸村')
})

test.each([
  ['430001002', '文化广场'],
  ['430001', '文化广场'],
  ['430001003', ''],
])(
  'a snapshot of a village gets the user’s address only in the same town',
  async (code, address) => {
    vi.mocked(getRegionCodeOfAddress).mockResolvedValue(code)
    useUserStore().setLocation({ lon: 112, lat: 28, time: 0, address: '文化广场' })
    const form = reactive(createForm())
    const shownAddresses = new Set<string>()
    watch(
      () => form.address,
      (shownAddress) => shownAddresses.add(shownAddress),
      { flush: 'sync' },
    )
    const fields = shallowMount(SnapshotPlaceFields, {
      props: { modelValue: form, villageCode: '43000100200100' },
    })
    await (fields.vm as unknown as { prefill: () => Promise<void> }).prefill()
    expect([...shownAddresses]).toEqual(address ? [address] : [])
    expect(form.dictCode).toBe('43000100200100')
  },
)
