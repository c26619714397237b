import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { get, NoResponseError, post, readWithRetry, withNullAsEmptyList } from './call'

const topPage = vi.hoisted(() => ({ value: 'list' }))
vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage }))

beforeEach(() => void setActivePinia(createPinia()))

const call = get('/list')
const mockResponse = (body: string) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(body))

test.each([
  ['empty', ''],
  ['the HTML error page of a gateway', '<html><h1>502 Bad Gateway</h1></html>'],
  ['incomplete JSON', '{"code":200,"data":{"rows":[{"id":"1"'],
  ['the JSON error of a gateway', '{"status":500,"error":"Internal Server Error"}'],
  ['a reply with a code below 200', '{"code":0,"msg":"blocked"}'],
  ['a list instead of an object', '[{"code":200}]'],
  ['null', 'null'],
])('throws NoResponseError if the response body is %s', async (_, body) => {
  mockResponse(body)
  await expect(call()).rejects.toThrow(NoResponseError)
})

test('throws NoResponseError after a network error, but returns an error reply from the server', async () => {
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('offline'))
  await expect(call()).rejects.toThrow(NoResponseError)
  const refusal = { code: 500, msg: '库存不足', data: null }
  mockResponse(JSON.stringify(refusal))
  expect(await call()).toEqual(refusal)
})

test.each([
  ['a network error', () => Promise.reject(new TypeError('Failed to fetch')), 2],
  ['the error page of a gateway', async () => new Response('<h1>502 Bad Gateway</h1>'), 1],
  ['a timeout', () => Promise.reject(new Error('took too long')), 1],
])(
  'readWithRetry repeats a request only after a network error: %s',
  async (_, mockFetch, requestCount) => {
    const fetchSpy = vi.spyOn(globalThis, 'fetch').mockImplementation(mockFetch)
    await expect(readWithRetry(call)).rejects.toThrow(NoResponseError)
    expect(fetchSpy).toHaveBeenCalledTimes(requestCount)
  },
)

test.each([
  ['a read', get, true],
  ['a write', post, false],
  ['a write by GET', (path: string) => get(path, { isWrite: true }), false],
])(
  'after the user has left the page, a network error is silent for a read, but not for a write outside a form: %s',
  async (_, defineCall, isSilent) => {
    vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('offline'))
    topPage.value = 'list'
    const reply = defineCall('/list')()
    topPage.value = 'home'
    await expect(reply).rejects.toMatchObject({ isSilent })
  },
)

test.each([
  [
    { rows: null, total: 0 },
    { rows: [], total: 0 },
  ],
  [{ rows: [null, { id: '1' }] }, { rows: [{ id: '1' }] }],
  [[{ id: '1' }, null], [{ id: '1' }]],
  [[{ children: [null, { id: '1', photos: null }] }], [{ children: [{ id: '1', photos: null }] }]],
  [{ price: [3, null, 5] }, { price: [3, null, 5] }],
  [null, null],
])('the response data %j is returned as %j', async (responseData, expectedData) => {
  mockResponse(JSON.stringify({ code: 200, msg: '', data: responseData }))
  expect((await call()).data).toEqual(expectedData)
})

test('withNullAsEmptyList returns an empty list if `data` in the reply is null', async () => {
  mockResponse('{"code":200,"msg":"","data":null}')
  expect((await withNullAsEmptyList(get<object[] | null>('/list'))()).data).toEqual([])
})
