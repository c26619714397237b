import { beforeEach, expect, test, vi } from 'vitest'
import { reactive, toRef } from 'vue'
import { getLocationByAddress } from '@/api/place/geocoding'
import { settings } from '@/settings'
import { toGcj02 } from './mapRecords'
import { useAddressOnMap } from './useAddressOnMap'

vi.mock('@/api/place/geocoding', () => ({ getLocationByAddress: vi.fn() }))

const oldPoint = { jd: 113.5, wd: 28.2 }
const unknownPoint = { jd: settings.unknownPlace.longitude, wd: settings.unknownPlace.latitude }
const [longitude, latitude] = toGcj02([113, 28.6])

beforeEach(() => {
  const geocode = async (address: string) =>
    address === '霁塘社区' ? { data: { location: { lon: 113, lat: 28.6 } } } : { data: {} }
  vi.mocked(getLocationByAddress)
    .mockClear()
    .mockImplementation(geocode as typeof getLocationByAddress)
})

function createField(point: typeof oldPoint) {
  const record = reactive({ address: '枫坪村', ...point })
  const field = useAddressOnMap(
    toRef(record, 'address'),
    () => record,
    (position) => Object.assign(record, position),
    { needsCoordinates: true },
  )
  return { record, ...field }
}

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
    const field = createField(point)
    if (typed) for (const text of ['', typed.slice(0, 1), typed]) field.typeAddress(text)
    await field.openMap()
    expect(field.isMapOpen.value).toBe(true)
    expect(field.initialPlace.value).toEqual(start)
  },
)

test('a form is saved with the position of a typed address, even if the request is still running', async () => {
  const { record, typeAddress, finishTyping, positionRule } = createField(oldPoint)
  typeAddress('霁塘社区')
  void finishTyping()
  await positionRule.validator!('', positionRule)
  expect(record).toEqual({ address: '霁塘社区', jd: longitude, wd: latitude })
  typeAddress('老屋')
  await positionRule.validator!('', positionRule)
  expect(record).toEqual({ address: '老屋', ...unknownPoint })
  expect(getLocationByAddress).toHaveBeenCalledTimes(2)
})

test('a place without an address clears the previous place’s address, but keeps a typed one', () => {
  const { record, typeAddress, storePickedPlace, isUnmarked } = createField(oldPoint)
  storePickedPlace({ address: '', lat: 28, lon: 112 })
  expect(record.address).toBe('')
  typeAddress('老屋')
  expect(isUnmarked.value).toBe(false)
  storePickedPlace({ address: '', lat: 28.1, lon: 112 })
  expect([record.address, isUnmarked.value]).toEqual(['老屋', false])
})

test('a suggestion that arrives after the field was created becomes the record’s own place', async () => {
  const { record, typeAddress, initialPlace } = createField(unknownPoint)
  Object.assign(record, { address: '枫坪村农资店', ...oldPoint })
  typeAddress('')
  typeAddress('枫坪村农资店')
  expect(initialPlace.value).toEqual({ latitude: 28.2, longitude: 113.5, address: '枫坪村农资店' })
})
