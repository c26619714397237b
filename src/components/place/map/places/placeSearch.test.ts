import { beforeEach, expect, test, vi } from 'vitest'
import * as geocoding from '@/api/place/geocoding'
import { joinAddress, searchPlaces, splitAtMatches } from './placeSearch'

const userPoint = { lat: 28, lng: 112 }
const searchNationwide = vi.mocked(geocoding.searchNationwide)
const searchByCity = vi.mocked(geocoding.searchByCity)
vi.mock('@/api/place/geocoding')
const createReply = (data: geocoding.PlaceSearchResult) => ({ statusCode: 200, data })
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
  searchNationwide.mockResolvedValue(createReply({ statistics: { allAdmins: admins } }))
  searchByCity.mockResolvedValue(createReply({ pois: [school] }))
})

test('if several regions have the name, searches inside the nearest one', async () => {
  expect(await searchPlaces('长桥', '全国', userPoint)).toEqual({
    places: [{ ...school, address: '云禾省岚浦市长桥乡小学' }],
  })
  expect(searchByCity).toHaveBeenCalledExactlyOnceWith('长桥', '2')
})

test('stops if the search inside the nearest region returns only regions again', async () => {
  searchByCity.mockResolvedValue(createReply({ statistics: { allAdmins: admins } }))
  expect(await searchPlaces('长桥', '全国', userPoint)).toHaveProperty('errorText')
  expect(searchByCity).toHaveBeenCalledOnce()
})

test('a nationwide search returns a single area, or an error text after an empty or failed reply', async () => {
  const area = { name: '云禾省', lonlat: '112,28' }
  searchNationwide.mockResolvedValueOnce(createReply({ area }))
  expect(await searchPlaces('云禾', '全国', userPoint)).toEqual({ area })
  searchNationwide.mockResolvedValueOnce(createReply({}))
  expect(await searchPlaces('x', '全国', userPoint)).toEqual({
    errorText: '未查询到相关地点哦，试试更加精确的内容吧',
  })
  searchNationwide.mockResolvedValueOnce({ statusCode: 500 })
  expect(await searchPlaces('x', '全国', userPoint)).toEqual({
    errorText: '搜索异常，请联系管理员',
  })
})

test('in a search for one area, omits the city from an address in Hong Kong', () => {
  const place = { ...school, province: '香港', city: '中西区' }
  expect(joinAddress(place, true)).toBe('香港长桥乡小学')
  expect(joinAddress({ ...place, address: undefined }, true)).toBe('香港小学')
})

test('splits a name at the search text, even if it contains special characters of regular expressions', () => {
  expect(splitAtMatches('茶(a)B茶', '(A)b')).toEqual([
    { text: '茶', found: false },
    { text: '(a)B', found: true },
    { text: '茶', found: false },
  ])
  expect(splitAtMatches('茶', '')).toEqual([{ text: '茶', found: false }])
})
