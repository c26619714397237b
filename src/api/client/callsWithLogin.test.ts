import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { getById, post } from './call'
import { hasNoRows, withRequiredLogin, withVerifiedLogin } from './callsWithLogin'

vi.mock('@/app/pageStack', () => ({
  navigateTo: async () => {},
  getOpenRoutes: () => [''],
  topPage: { value: undefined },
}))

const getRecord = withVerifiedLogin(getById('/record/'))
const getOwnRecords = withVerifiedLogin(post<{ rows: unknown[] } | null, string>('/own'), hasNoRows)

const foundReply = { code: 200, msg: '', data: { rows: [{ id: '7' }] } }
const emptyReply = { code: 200, msg: '', data: { rows: [] } }
const refusedReply = { code: 500, msg: '您没有权限查看该记录', data: null }
const expiredReply = { code: 401, msg: '用户未登录', data: null }

beforeEach(() => {
  setActivePinia(createPinia())
  useUserStore().SET_HAS_LOGIN(true)
  useUserStore().SET_COMPANY_AUTH_INFO({ token: 'ended?' })
})

test.each([
  ['an empty list, expired login', getOwnRecords, emptyReply, expiredReply, expiredReply],
  ['an error, expired login', getRecord, refusedReply, expiredReply, expiredReply],
  ['an error, valid login', getRecord, refusedReply, foundReply, refusedReply],
  ['an empty list, valid login', getOwnRecords, emptyReply, foundReply, emptyReply],
  ['a list with records, expired login', getOwnRecords, foundReply, expiredReply, foundReply],
])(
  'withVerifiedLogin turns an error or an empty list into a 401 only if the login has expired: %s',
  async (_, call, firstReply, profileReply, expectedReply) => {
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
      const isProfileRequest = String(address as string).includes('tUserOwn')
      return Response.json(isProfileRequest ? profileReply : firstReply)
    })
    expect(await call('7')).toEqual(expectedReply)
    expect(useUserStore().hasLogin).toBe(expectedReply !== expiredReply)
  },
)

test('without a login, withRequiredLogin returns a 401, but withVerifiedLogin returns the empty list', async () => {
  useUserStore().$reset()
  const sendRequest = vi.fn(async () => emptyReply)
  expect(await withRequiredLogin(sendRequest, hasNoRows)('7')).toEqual(expiredReply)
  expect(await withVerifiedLogin(sendRequest, hasNoRows)('7')).toEqual(emptyReply)
})
