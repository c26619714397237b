import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { getById, post } from './call'
import { hasNoRows, withRequiredLogin, withVerifiedLogin } from './whoAsks'

vi.mock('@/app/pageStack', () => ({
  navigateTo: async () => {},
  openRoutes: () => [''],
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
  ['nothing of his own', getOwnRecords, emptyReply, expiredReply, expiredReply],
  ['a refusal', getRecord, refusedReply, expiredReply, expiredReply],
  ['a refusal, though known', getRecord, refusedReply, foundReply, refusedReply],
  ['nothing of his own, though known', getOwnRecords, emptyReply, foundReply, emptyReply],
  ['his own', getOwnRecords, foundReply, expiredReply, foundReply],
])(
  'a response with %s becomes a 401 only if the login has expired',
  async (_, call, answer, ofHimself, reply) => {
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
      const isProfileRequest = String(address as string).includes('tUserOwn')
      return Response.json(isProfileRequest ? ofHimself : answer)
    })
    expect(await call('7')).toEqual(reply)
    expect(useUserStore().hasLogin).toBe(reply !== expiredReply)
  },
)

test('without a login, withRequiredLogin returns a 401 instead of an empty list', async () => {
  useUserStore().$reset()
  const ask = vi.fn(async () => emptyReply)
  expect(await withRequiredLogin(ask, hasNoRows)('7')).toEqual(expiredReply)
  expect(await withVerifiedLogin(ask, hasNoRows)('7')).toEqual(emptyReply)
})
