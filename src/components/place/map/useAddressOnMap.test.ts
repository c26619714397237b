import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { getLocationByAddress } from '@/api/place/geocoding'
import { settings } from '@/settings'
import { toGcj02 } from './mapRecords'
import { useAddressOnMap } from './useAddressOnMap'

vi.mock('@/api/place/geocoding', () => ({ getLocationByAddress: vi.fn() }))

const old = { lat: 28.2, lon: 113.5 }
const unknownPoint = { lat: settings.unknownPlace.latitude, lon: settings.unknownPlace.longitude }
const [longitude, latitude] = toGcj02([112, 29])

beforeEach(() => {
  const knows = async (address: string) =>
    address === '霁塘社区' ? { data: { location: { lon: 112, lat: 29 } } } : { data: {} }
  vi.mocked(getLocationByAddress).mockImplementation(knows)
})

test.each([
  ['a stored address', '', old, { latitude: 28.2, longitude: 113.5, address: '枫坪村' }],
  [
    'one typed and taken back',
    '枫坪村',
    old,
    { latitude: 28.2, longitude: 113.5, address: '枫坪村' },
  ],
  ['a typed one', '霁塘社区', old, { latitude, longitude, address: '霁塘社区' }],
  ['a typed one that nobody knows', '老屋', old, { latitude: 28.2, longitude: 113.5 }],
  [
    'one whose place nobody told',
    '霁塘社区',
    unknownPoint,
    { latitude, longitude, address: '霁塘社区' },
  ],
])(
  '%s opens the map at its position, and no other position gets that address',
  async (_, typed, point, start) => {
    const row = useAddressOnMap(ref('枫坪村'), () => point)
    if (typed) for (const text of ['', typed.slice(0, 1), typed]) row.typeAddress(text)
    await row.openMap()
    expect(row.picking.value).toBe(true)
    expect(row.start.value).toEqual(start)
  },
)

test('a place without an address clears the previous place’s address, but keeps a typed one', () => {
  const address = ref('枫坪村')
  const row = useAddressOnMap(address, () => old)
  row.mark({ address: '', lat: 28, lon: 112 })
  expect(address.value).toBe('')
  row.typeAddress('老屋')
  expect(row.unmarked.value).toBe(true)
  row.mark({ address: '', lat: 28, lon: 112 })
  expect([address.value, row.unmarked.value]).toEqual(['老屋', false])
})
