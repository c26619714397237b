import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { type Ref, shallowRef } from 'vue'
import { currentToast } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { request } from './request'

let routeStack: Ref<string[]>
/** The current page, unless the test has opened another one over it. */
let currentPage: { reportsOutcome?: boolean } = {}
vi.mock('@/app/pageStack', () => ({
  navigateTo: vi.fn(),
  getOpenRoutes: () => routeStack.value,
  topPage: {
    get value() {
      return routeStack.value.length > 1 ? {} : currentPage
    },
  },
}))

const mockResponses = (...bodies: unknown[]) => {
  const server = vi.spyOn(globalThis, 'fetch')
  for (const body of bodies)
    server.mockResolvedValueOnce(
      new Response(typeof body === 'string' ? body : JSON.stringify(body)),
    )
  return server
}

beforeEach(() => {
  vi.useFakeTimers()
  routeStack = shallowRef(['mine'])
  currentPage = {}
  vi.mocked(navigateTo)
    .mockClear()
    .mockImplementation(async (route) => {
      routeStack.value = [...routeStack.value, route.slice(1)]
    })
  setActivePinia(createPinia())
  currentToast.value = undefined
  const user = useUserStore()
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO({ type: 'Bearer', token: 'new' })
})

test('sends the login token, and the data in the query for GET and in the body for DELETE', async () => {
  const server = mockResponses({ code: 200 }, { code: 200 }, { code: 200 })
  await request('/list?a=1', { name: '稻 & 麦', none: undefined }, 'get')
  await request('/item/7', '7', 'get')
  await request('/item', ['7'], 'delete')
  const [list, item, removal] = server.mock.calls
  expect(list?.[0]).toBe('/list?a=1&name=%E7%A8%BB%20%26%20%E9%BA%A6')
  expect(new Headers(list?.[1]?.headers).get('Authorization')).toBe('Bearer new')
  expect(item?.[0]).toBe('/item/7')
  expect(removal?.[1]).toMatchObject({ method: 'DELETE', body: '["7"]' })
})

test.each([
  [{ code: 206, msg: '含敏感词' }, '含敏感词'],
  [{ code: 500, msg: '' }, '网络开小差啦，请重试'],
  [{ code: 401, msg: '无权限' }, '无权限'],
  [{ code: 200, msg: '好' }, undefined],
  ['<h1>Not Found</h1>', undefined],
  ['43100200000000', undefined],
])(
  'returns the body, and shows a toast only for an error code: %j',
  async (body, expectedToast) => {
    mockResponses(body)
    const reply = await request()
    expect(reply).toEqual(body === '43100200000000' ? 43100200000000 : body)
    expect(currentToast.value?.text).toBe(expectedToast)
    expect(useUserStore().hasLogin).toBe(true)
  },
)

test.each([
  ['post', 206, '名称重复', 'client', '名称重复,请修改后提交'],
  ['post', 206, '含敏感词“最好”！。 ', 'client', '含敏感词“最好”,请修改后提交'],
  ['post', 500, '服务器繁忙', 'client', '服务器繁忙'],
  ['post', 401, '用户未登录', 'page', '用户未登录'],
  ['get', 500, '该手机号尚未注册', 'page', undefined],
] as const)(
  'chooses the toast, if any, for a %s request with the error %i "%s" and the error presenter "%s"',
  async (method, code, msg, errorPresenter, expectedToast) => {
    mockResponses({ code, msg })
    await request('/entity', {}, method, '', {}, { errorPresenter })
    expect(currentToast.value?.text).toBe(expectedToast)
  },
)

test.each([
  ['get', 'a page', undefined],
  ['post', 'a page', '系统繁忙'],
  ['post', 'a form that shows the outcome itself', undefined],
])(
  'after another page has opened, shows an error only for a write whose page does not show it itself: %s from %s',
  async (method, sender, expectedToast) => {
    mockResponses({ code: 500, msg: '系统繁忙' })
    currentPage.reportsOutcome = sender !== 'a page'
    const reply = request('/list', {}, method)
    routeStack.value = ['mine', 'detail']
    await reply
    expect(currentToast.value?.text).toBe(expectedToast)
  },
)

test('if several responses report an expired login, it ends only once, and a newer login stays', async () => {
  storage.set('village', 1)
  const expiredResponse = { code: 401, msg: '用户未登录' }
  mockResponses(expiredResponse, expiredResponse, expiredResponse)
  const lateReply = request()
  await Promise.all([request(), request()])
  expect(useUserStore().hasLogin).toBe(false)
  expect(storage.get('village')).toBeUndefined()
  expect(navigateTo).toHaveBeenCalledTimes(1)

  useUserStore().SET_HAS_LOGIN(true)
  useUserStore().SET_COMPANY_AUTH_INFO({ token: 'newer' })
  await lateReply
  expect(useUserStore().hasLogin).toBe(true)
})

test('a 401 response does not reopen the login page if the user has just left it', async () => {
  const loggedOutResponse = { code: 401, msg: '用户未登录' }
  mockResponses(loggedOutResponse, loggedOutResponse, loggedOutResponse)
  await request()
  routeStack.value = ['mine']
  await request()
  expect(navigateTo).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(1000)
  await request()
  expect(navigateTo).toHaveBeenCalledTimes(2)
})

test('throws if there is no response or its body is empty', async () => {
  mockResponses('')
  await expect(request()).rejects.toThrow()
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('offline'))
  await expect(request()).rejects.toThrow('offline')
  expect(currentToast.value).toBeUndefined()
})
