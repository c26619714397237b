import { beforeEach, expect, test, vi } from 'vitest'
import * as geocoding from '@/api/place/geocoding'
import { joinAddress, searchPlaces, splitAtMatches } from './placeSearch'

const here = { lat: 28, lng: 112 }
const inChina = vi.mocked(geocoding.searchNationwide)
const inCity = vi.mocked(geocoding.searchByCity)
vi.mock('@/api/place/geocoding')
const answer = (data: geocoding.PlaceSearch) => ({ statusCode: 200, data })
const school = {
  name: '小学',
  address: '长桥乡',
  province: '云禾省',
  city: '岚浦市',
  lonlat: '112,28',
}
const admins = [
  { adminCode: 1, lonlat: '115,28' },
  { adminCode: 2, lonlat: '112.1,28' },
]

beforeEach(() => {
  vi.clearAllMocks()
  inChina.mockResolvedValue(answer({ statistics: { allAdmins: admins } }))
  inCity.mockResolvedValue(answer({ pois: [school] }))
})

test('searches inside the nearest of several regions with the same name', async () => {
  expect(await searchPlaces('长桥', '全国', here)).toEqual({
    places: [{ ...school, address: '云禾省岚浦市长桥乡小学' }],
  })
  expect(inCity).toHaveBeenCalledExactlyOnceWith('长桥', '2')
})

test('stops if the search inside that region returns regions again', async () => {
  inCity.mockResolvedValue(answer({ statistics: { allAdmins: admins } }))
  expect(await searchPlaces('长桥', '全国', here)).toHaveProperty('trouble')
  expect(inCity).toHaveBeenCalledOnce()
})

test('distinguishes an area, an empty result and a failure', async () => {
  const area = { name: '云禾省', lonlat: '112,28' }
  inChina.mockResolvedValueOnce(answer({ area }))
  expect(await searchPlaces('云禾', '全国', here)).toEqual({ area })
  inChina.mockResolvedValueOnce(answer({}))
  expect(await searchPlaces('x', '全国', here)).toEqual({
    trouble: '未查询到相关地点哦，试试更加精确的内容吧',
  })
  inChina.mockResolvedValueOnce({ statusCode: 500 })
  expect(await searchPlaces('x', '全国', here)).toEqual({ trouble: '搜索异常，请联系管理员' })
})

test('omits the city in an address in Hong Kong', () => {
  const place = { ...school, province: '香港', city: '中西区' }
  expect(joinAddress(place, true)).toBe('香港长桥乡小学')
  expect(joinAddress({ ...place, address: undefined }, true)).toBe('香港小学')
})

test('highlights the search text in a name, also if it contains regex characters', () => {
  expect(splitAtMatches('茶(a)B茶', '(A)b')).toEqual([
    { text: '茶', found: false },
    { text: '(a)B', found: true },
    { text: '茶', found: false },
  ])
  expect(splitAtMatches('茶', '')).toEqual([{ text: '茶', found: false }])
})
