import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getAddressByLocation } from '@/api/place/geocoding'
import { fake } from '@/device/facility'
import { position } from '@/device/position'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'
import { locateDevice } from './locateDevice'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))

const mockPosition = (lon: number) =>
  fake(position, { get: async () => ({ lon, lat: 28, accuracy: 5, altitude: null, time: 1 }) })
const mockAddress = (addressComponent?: object) =>
  vi.mocked(getAddressByLocation).mockResolvedValueOnce({ addressComponent } as never)
const flushRequests = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => setActivePinia(createPinia()))

test('stores each position with its own address; without a city, `useCacheStore` gets the province', async () => {
  const user = useUserStore()
  mockPosition(112)
  mockAddress({ province: '云禾省', county: '穗原区', poi: '青禾桥' })
  await locateDevice()
  await flushRequests()
  expect(user.location).toMatchObject({ lon: 112, lat: 28, time: 1 })
  expect(user.address).toBe('云禾省穗原区青禾桥')
  expect(useCacheStore().address).toBe('云禾省')

  mockPosition(113)
  mockAddress()
  await locateDevice()
  await flushRequests()
  expect(user.location?.lon).toBe(113)
  expect(user.address).toBe('')
})

test('stores a position even if a later request gets none', async () => {
  mockPosition(112)
  mockAddress()
  const firstRequest = locateDevice()
  fake(position, { get: () => Promise.reject(new Error('timeout')) })
  await Promise.allSettled([locateDevice(), firstRequest])
  expect(useUserStore().location?.lon).toBe(112)
})

test('an address that was set without a position is kept until the next position is stored', () => {
  const user = useUserStore()
  user.setAddress('枫坪村')
  user.setCity('禾川市')
  expect([user.address, user.city]).toEqual(['枫坪村', '禾川市'])
  user.setLocation({ lon: 112, lat: 28 })
  expect([user.address, user.city]).toEqual(['', ''])
})

test('a late address isn’t stored for a newer position', async () => {
  mockPosition(112)
  let sendReply: (reply: never) => void = () => undefined
  vi.mocked(getAddressByLocation).mockReturnValueOnce(
    new Promise((resolve) => (sendReply = resolve)),
  )
  await locateDevice()
  mockPosition(113)
  mockAddress({ city: '禾川市' })
  await locateDevice()
  sendReply({ addressComponent: { city: '远山市' } } as never)
  await flushRequests()
  expect(useUserStore().address).toBe('禾川市')
  expect(useCacheStore().address).toBe('禾川市')
})
