import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getAddressByLocation } from '@/api/place/geocoding'
import { fake } from '@/device/facility'
import { position } from '@/device/position'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'
import { locateDevice } from './locateDevice'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))

const at = (lon: number) =>
  fake(position, { get: async () => ({ lon, lat: 28, accuracy: 5, altitude: null }) })
const answers = (addressComponent?: object) =>
  vi.mocked(getAddressByLocation).mockResolvedValueOnce({ addressComponent } as never)

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(getAddressByLocation).mockClear()
})

test('position, address and city are kept; a province stands in for a missing city', async () => {
  at(112)
  answers({ province: '云禾省', county: '穗原区', poi: '青禾桥' })
  await locateDevice()
  expect(useUserStore().location).toEqual({ lon: 112, lat: 28 })
  expect(useUserStore().address).toBe('云禾省穗原区青禾桥')
  expect(useCacheStore().address).toBe('云禾省')

  at(113)
  answers()
  await locateDevice()
  expect(useUserStore().location?.lon).toBe(113)
  expect(useCacheStore().address).toBe('云禾省')
})

test('a late address of an older position changes nothing', async () => {
  at(112)
  let answer: (reply: never) => void = () => undefined
  vi.mocked(getAddressByLocation).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const older = locateDevice()
  await vi.waitFor(() => expect(getAddressByLocation).toHaveBeenCalled())
  answers({ city: '禾川市' })
  await locateDevice()
  answer({ addressComponent: { city: '远山市' } } as never)
  await older
  expect(useCacheStore().address).toBe('禾川市')
})
