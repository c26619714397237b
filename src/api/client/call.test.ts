import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { get, listOf, NoResponseError, post, readWithRetry } from './call'

const topPage = vi.hoisted(() => ({ value: 'list' }))
vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage }))

beforeEach(() => void setActivePinia(createPinia()))

const call = get('/list')
const mockResponse = (body: string) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(body))

test.each([
  ['nothing', ''],
  ['a page of some gateway', '<html><h1>502 Bad Gateway</h1></html>'],
  ['half a reply', '{"code":200,"data":{"rows":[{"id":"1"'],
  ['JSON of somebody else', '{"status":500,"error":"Internal Server Error"}'],
  ['a code that the server does not have', '{"code":0,"msg":"blocked"}'],
  ['a bare list', '[{"code":200}]'],
  ['null', 'null'],
])('a response body with %s throws NoResponseError', async (_, body) => {
  mockResponse(body)
  await expect(call()).rejects.toThrow(NoResponseError)
})

test('a network error throws NoResponseError, a refusal by the server is returned', async () => {
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('offline'))
  await expect(call()).rejects.toThrow(NoResponseError)
  const refusal = { code: 500, msg: '库存不足', data: null }
  mockResponse(JSON.stringify(refusal))
  expect(await call()).toEqual(refusal)
})

test.each([
  ['the line lost', () => Promise.reject(new TypeError('Failed to fetch')), 2],
  ['a gateway answered', async () => new Response('<h1>502 Bad Gateway</h1>'), 1],
  ['was answered too late', () => Promise.reject(new Error('took too long')), 1],
])('a read request that %s is retried only after a network error', async (_, fail, times) => {
  const fetchSpy = vi.spyOn(globalThis, 'fetch').mockImplementation(fail)
  await expect(readWithRetry(call)).rejects.toThrow(NoResponseError)
  expect(fetchSpy).toHaveBeenCalledTimes(times)
})

test.each([
  ['look-up', get, true],
  ['save', post, false],
  ['save by a GET', (path: string) => get(path, { errorPresenter: 'always' }), false],
])(
  'a network error in a %s of a closed page is silent only for a look-up: %s',
  async (_, kind, isSilent) => {
    vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('offline'))
    topPage.value = 'list'
    const answer = kind('/list')()
    topPage.value = 'home'
    await expect(answer).rejects.toMatchObject({ isSilent })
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
])('the response data %j is returned as %j', async (sent, data) => {
  mockResponse(JSON.stringify({ code: 200, msg: '', data: sent }))
  expect((await call()).data).toEqual(data)
})

test('listOf returns an empty list if the response data is null', async () => {
  mockResponse('{"code":200,"msg":"","data":null}')
  expect((await listOf(get<object[] | null>('/list'))()).data).toEqual([])
})
