/*
 * Runs the geocoding calls against a faked `fetch` that answers with the shared `status` and
 * `body`, which a test sets before its call. The query is then read back from the last request's
 * URL. Both variables and the toast are reset before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import {
  getAddressByLocation,
  getLocationByAddress,
  searchByCity,
  searchNationwide,
} from './geocoding'

let status = 200
let body: unknown = {}
const server = () => vi.mocked(fetch)

beforeEach(() => {
  // Builds a new Response per call, because a body can be read only once.
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    async () => new Response(JSON.stringify(body), { status }),
  )
  status = 200
  body = {}
  currentToast.value = undefined
})

const sentQuery = () => new URL(server().mock.lastCall?.[0] as string, 'http://a').searchParams

test('getAddressByLocation sends WGS-84 coordinates, but returns the GCJ-02 coordinates of the caller', async () => {
  body = { result: { formatted_address: '稻香村', addressComponent: { city: '青禾市' } } }
  const [lon, lat] = wgs84ToGcj02(113, 28)
  const address = await getAddressByLocation(String(lon), lat)
  expect(address).toEqual({
    formatted_address: '稻香村',
    location: { lon: String(lon), lat },
    addressComponent: { city: '青禾市' },
  })
  // The keys are sent in single quotes, which isn't valid JSON, so a pattern extracts the numbers
  // instead of `JSON.parse`.
  const [, sentLon, sentLat] = /^{'lon':(.+),'lat':(.+),'ver':2}$/.exec(
    sentQuery().get('postStr') ?? '',
  ) as unknown as string[]
  expect(Number(sentLon)).toBeCloseTo(113, 6)
  expect(Number(sentLat)).toBeCloseTo(28, 6)
})

test('throws if no address is found for the coordinates', async () => {
  await expect(getAddressByLocation(113, 28)).rejects.toThrow()
})

test('encodes special characters in the search text', async () => {
  await searchByCity('稻"&香\\村')
  // An unencoded & would cut `postStr` off there; the quote and the backslash need JSON escapes as
  // well.
  expect(sentQuery().get('postStr')).toBe(
    '{"keyWord":"稻\\"&香\\\\村","queryType":12,"start":0,"count":20,"show":2,"specify":""}',
  )
})

test('after an HTTP error, a search in one region throws, but a nationwide search returns the response', async () => {
  status = 404
  expect(await searchNationwide('村')).toMatchObject({ statusCode: 404 })
  await expect(searchByCity('村')).rejects.toThrow()
  expect(currentToast.value?.text).toBe('该区域暂不支持搜索哦')
})

// A latitude of 0 counts as missing, like an empty string. The calls are wrapped in functions so
// that they run inside the test, after the reset.
test.each([
  ['经纬度坐标缺失', () => getAddressByLocation(113, 0)],
  ['地址缺失', () => getLocationByAddress('')],
  ['请输入搜索内容', () => searchNationwide('')],
])(
  'without the required input, shows the toast "%s" and sends no request',
  async (toastText, call) => {
    expect(await call()).toEqual({})
    expect(currentToast.value?.text).toBe(toastText)
    expect(server()).not.toHaveBeenCalled()
  },
)
