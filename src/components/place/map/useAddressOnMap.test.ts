import { beforeEach, expect, test, vi } from 'vitest'
import { reactive, toRef } from 'vue'
import {
  type Address,
  type AddressComponent,
  getAddressByLocation,
  getLocationByAddress,
} from '@/api/place/geocoding'
import { settings } from '@/settings'
import { type Position, useAddressOnMap } from './useAddressOnMap'

vi.mock('@/api/place/geocoding', () => ({
  getAddressByLocation: vi.fn(),
  getLocationByAddress: vi.fn(),
}))

const shop = '漪邑县楸渡乡枫坪村农资店'
const shopPoint = { jd: '112.90', wd: '28.20' }
const house = { jd: 112.91, wd: 28.21 }
const unknownPoint = { jd: settings.unknownPlace.longitude, wd: settings.unknownPlace.latitude }
const town = { jd: 113.3, wd: 28.5 }
const city = { jd: 115.9, wd: 28.9 }
const knownAddresses: Partial<Record<string, typeof house>> = {
  枫坪村农资商店: city,
  村口超市旁边: town,
  漪邑县楸渡乡霁塘村: house,
  栎垸村: town,
  霖渚县栎垸村: town,
  新华村: city,
  穗岑市火车站: city,
  枫坪村三组县道旁: city,
  石桥镇李家大院: city,
  漪邑县李家大院: { jd: 112.8, wd: 28.1 },
}

beforeEach(() => {
  vi.mocked(getLocationByAddress)
    .mockReset()
    .mockImplementation(async (address) => {
      const { jd: lon, wd: lat } = knownAddresses[address] ?? {}
      return { data: lon && lat ? { location: { lon, lat } } : {} }
    })
  vi.mocked(getAddressByLocation).mockImplementation(async (longitude) => {
    const [city, town] = Number(longitude) > 115 ? ['穗岑市', '石桥镇'] : ['岚浦市', '']
    const county = Number(longitude) > 113 ? '霖渚县' : '漪邑县'
    const addressComponent = { city, county, town } as AddressComponent
    return { addressComponent } as Partial<Address>
  })
})

function createField(point: { jd: number | string; wd: number | string }, needsMark = false) {
  const record = reactive({ address: shop, ...point })
  const field = useAddressOnMap(
    toRef(record, 'address'),
    () => record,
    (position) => Object.assign(record, position),
    { wgs84: true, needsMark },
  )
  async function type(text: string) {
    field.typeAddress('')
    field.typeAddress(text)
    await field.finishTyping()
  }
  const pick = (address: string, { jd: lon, wd: lat }: Position) =>
    field.storePickedPlace({ address, lon, lat })
  return { record, ...field, type, pick }
}

test.each([
  ['a name without a region', '老屋场晒谷坪', shopPoint],
  ['a shop that ends like a city', '村口超市旁边', shopPoint],
  ['a correction', '枫坪村农资商店', shopPoint],
  ['a village nearby', '漪邑县楸渡乡霁塘村', shopPoint],
  ['another village without its county', '栎垸村', shopPoint],
  ['another village', '霖渚县栎垸村', town],
  ['a road that looks like a county', '枫坪村三组县道旁', shopPoint],
  ['a town of the same name in another province', '石桥镇李家大院', shopPoint],
  ['a city in another province', '穗岑市火车站', city],
  ['the previous address', shop, shopPoint],
])('after typing %s, the record has the best known position', async (_, address, position) => {
  const { record, type } = createField(shopPoint)
  await type('栎垸村')
  await type(address)
  expect(record).toEqual({ address, ...position })
})

test('an unknown position stays unchanged until the geocoder finds the address', async () => {
  const { record, type } = createField(unknownPoint)
  await type('老屋场晒谷坪')
  expect(record).toMatchObject(unknownPoint)
  await type('栎垸村')
  expect(record).toMatchObject(town)
})

test.each([
  ['a typed name', '李家大院', { address: '枫坪村村委会' }, '李家大院'],
  ['a typed name if the map has no address', '李家大院', { address: '' }, '李家大院'],
  ['a half-typed address', '枫坪村', { address: '枫坪村村委会' }, '枫坪村村委会'],
  ['a place chosen by name', '李家大院', { address: '枫坪村小学', isNamed: true }, '枫坪村小学'],
  ['a suggested address', shop, { address: '枫坪村村委会' }, '枫坪村村委会'],
  ['a suggested address if the map has none', shop, { address: '' }, ''],
])(
  'after the user has marked the place, the record has the right address: %s',
  async (_, typed, pickedPlace, address) => {
    const { record, type, storePickedPlace, isUnmarked } = createField(shopPoint)
    await type(typed)
    const pick = ({ jd: lon, wd: lat }: typeof house) =>
      storePickedPlace({ lon, lat, ...pickedPlace })
    expect(pick(town)).toBe(true)
    expect(record).toEqual({ address, ...town })
    // The user corrects the mark.
    pick(house)
    expect(record).toEqual({ address, ...house })
    expect(isUnmarked.value).toBe(false)
  },
)

test('a marked position stays if the user then types only the name of its village', async () => {
  const { record, type, pick } = createField(shopPoint)
  await type('李家大院')
  pick('漪邑县栎垸村村委会', house)
  await type('栎垸村')
  expect(record).toEqual({ address: '栎垸村', ...house })
})

test.each([
  [shop, shopPoint],
  ['老屋', shopPoint],
  ['霖渚县栎垸村', town],
])('confirming the shown place doesn’t change the address %s', async (address, position) => {
  const { record, type, openMap, initialPlace, storePickedPlace } = createField(shopPoint)
  await type(address)
  await openMap()
  const { longitude, latitude, address: shownAddress } = initialPlace.value
  const place = { lon: Number(longitude), lat: Number(latitude), address: shownAddress! }
  expect(storePickedPlace(place)).toBe(false)
  expect(record).toEqual({ address, ...position })
})

test('adding the county to the address of a known place keeps its position', async () => {
  const { record, type, pick } = createField(unknownPoint)
  pick('李家大院', shopPoint)
  await type('漪邑县李家大院')
  expect(record).toMatchObject(shopPoint)
})

test('the user can mark the record’s position again after the map has opened elsewhere', async () => {
  const { record, type, openMap, pick } = createField(shopPoint)
  await type('栎垸村')
  await openMap()
  pick(shop, shopPoint)
  expect(record).toMatchObject(shopPoint)
})

test('with `needsMark`, a typed address has no coordinates, but the map opens at its position', async () => {
  const { record, type, openMap, initialPlace, pick } = createField(shopPoint, true)
  await type('栎垸村')
  expect(record).toEqual({ address: '栎垸村', jd: '', wd: '' })
  await openMap()
  expect(initialPlace.value).toEqual({ longitude: town.jd, latitude: town.wd, address: '栎垸村' })
  pick('栎垸村', town)
  expect(record).toEqual({ address: '栎垸村', ...town })
  await type(shop)
  expect(record).toEqual({ address: shop, jd: '', wd: '' })
})

test('a save waits for the geocoder only if the address names a new region, and only once', async () => {
  vi.useFakeTimers()
  vi.mocked(getLocationByAddress).mockReturnValue(new Promise(() => {}))
  const { typeAddress, positionRule } = createField(shopPoint)
  const save = async () => {
    const start = Date.now()
    const saved = positionRule.validator!('', positionRule)
    await vi.runAllTimersAsync()
    await saved
    return Date.now() - start
  }
  typeAddress('老屋')
  expect(await save()).toBe(0)
  typeAddress('栎垸村')
  expect(await save()).toBe(4000)
  expect(await save()).toBe(0)
  vi.useRealTimers()
})

test('a place filled in by a later suggestion counts as marked, even if its address is retyped', () => {
  const { record, typeAddress, isUnmarked } = createField(unknownPoint)
  Object.assign(record, { address: '枫坪村村口', ...house })
  typeAddress('')
  typeAddress('枫坪村村口')
  expect(isUnmarked.value).toBe(false)
  expect(record).toMatchObject(house)
})
