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
  fake(position, { get: async () => ({ lon, lat: 28, accuracy: 5, altitude: null, time: 1 }) })
const answers = (addressComponent?: object) =>
  vi.mocked(getAddressByLocation).mockResolvedValueOnce({ addressComponent } as never)
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => setActivePinia(createPinia()))

test('a place is kept with its own address; a province stands in for a missing city', async () => {
  const user = useUserStore()
  at(112)
  answers({ province: '云禾省', county: '穗原区', poi: '青禾桥' })
  await locateDevice()
  await settled()
  expect(user.location).toMatchObject({ lon: 112, lat: 28, time: 1 })
  expect(user.address).toBe('云禾省穗原区青禾桥')
  expect(useCacheStore().address).toBe('云禾省')

  at(113)
  answers()
  await locateDevice()
  await settled()
  expect(user.location?.lon).toBe(113)
  expect(user.address).toBe('')
})

test('an address that others tell is there without a position, and goes with the next one', () => {
  const user = useUserStore()
  user.setAddress('枫坪村')
  user.setCity('禾川市')
  expect([user.address, user.city]).toEqual(['枫坪村', '禾川市'])
  user.setLocation({ lon: 112, lat: 28 })
  expect([user.address, user.city]).toEqual(['', ''])
})

test('a late address goes to no other place', async () => {
  at(112)
  let answer: (reply: never) => void = () => undefined
  vi.mocked(getAddressByLocation).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await locateDevice()
  at(113)
  answers({ city: '禾川市' })
  await locateDevice()
  answer({ addressComponent: { city: '远山市' } } as never)
  await settled()
  expect(useUserStore().address).toBe('禾川市')
  expect(useCacheStore().address).toBe('禾川市')
})
