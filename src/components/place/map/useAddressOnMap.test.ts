import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { getLocationByAddress } from '@/api/place/geocoding'
import { settings } from '@/settings'
import { toGcj02 } from './mapRecords'
import { useAddressOnMap } from './useAddressOnMap'

vi.mock('@/api/place/geocoding', () => ({ getLocationByAddress: vi.fn() }))

const oldPoint = { lat: 28.2, lon: 113.5 }
const unknownPoint = { lat: settings.unknownPlace.latitude, lon: settings.unknownPlace.longitude }
const [longitude, latitude] = toGcj02([112, 29])

beforeEach(() => {
  const geocode = async (address: string) =>
    address === '霁塘社区' ? { data: { location: { lon: 112, lat: 29 } } } : { data: {} }
  vi.mocked(getLocationByAddress).mockImplementation(geocode)
})

test.each([
  ['a stored address', '', oldPoint, { latitude: 28.2, longitude: 113.5, address: '枫坪村' }],
  [
    'a stored address that the user deleted and typed again',
    '枫坪村',
    oldPoint,
    { latitude: 28.2, longitude: 113.5, address: '枫坪村' },
  ],
  ['a new address', '霁塘社区', oldPoint, { latitude, longitude, address: '霁塘社区' }],
  [
    'an address that the geocoder doesn’t know',
    '老屋',
    oldPoint,
    { latitude: 28.2, longitude: 113.5 },
  ],
  [
    'a new address in a record without its own position',
    '霁塘社区',
    unknownPoint,
    { latitude, longitude, address: '霁塘社区' },
  ],
])(
  'for %s, the map opens at its position; if that is unknown, at the stored position without an address',
  async (_, typed, point, start) => {
    const field = useAddressOnMap(ref('枫坪村'), () => point)
    if (typed) for (const text of ['', typed.slice(0, 1), typed]) field.typeAddress(text)
    await field.openMap()
    expect(field.isMapOpen.value).toBe(true)
    expect(field.initialPlace.value).toEqual(start)
  },
)

test('a place without an address clears the previous place’s address, but keeps a typed one', () => {
  const address = ref('枫坪村')
  const row = useAddressOnMap(address, () => oldPoint)
  row.storePickedPlace({ address: '', lat: 28, lon: 112 })
  expect(address.value).toBe('')
  row.typeAddress('老屋')
  expect(row.isUnmarked.value).toBe(true)
  row.storePickedPlace({ address: '', lat: 28, lon: 112 })
  expect([address.value, row.isUnmarked.value]).toEqual(['老屋', false])
})
