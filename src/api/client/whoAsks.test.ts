import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { getById, post } from './call'
import { forKnownUser, forOwner, hasNoRows } from './whoAsks'

vi.mock('@/app/pageStack', () => ({
  navigateTo: async () => {},
  openRoutes: () => [''],
  topPage: { value: undefined },
}))

const getRecord = forKnownUser(getById('/record/'))
const getOwnRecords = forKnownUser(post<{ rows: unknown[] } | null, string>('/own'), hasNoRows)

const found = { code: 200, msg: '', data: { rows: [{ id: '7' }] } }
const none = { code: 200, msg: '', data: { rows: [] } }
const refused = { code: 500, msg: '您没有权限查看该记录', data: null }
const gone = { code: 401, msg: '用户未登录', data: null }

beforeEach(() => {
  setActivePinia(createPinia())
  useUserStore().SET_HAS_LOGIN(true)
  useUserStore().SET_COMPANY_AUTH_INFO({ token: 'ended?' })
})

test.each([
  ['nothing of his own', getOwnRecords, none, gone, gone],
  ['a refusal', getRecord, refused, gone, gone],
  ['a refusal, though known', getRecord, refused, found, refused],
  ['nothing of his own, though known', getOwnRecords, none, found, none],
  ['his own', getOwnRecords, found, gone, found],
])('a user who is told %s', async (_, call, answer, ofHimself, reply) => {
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const asksOfHimself = String(address as string).includes('tUserOwn')
    return Response.json(asksOfHimself ? ofHimself : answer)
  })
  expect(await call('7')).toEqual(reply)
  expect(useUserStore().hasLogin).toBe(reply !== gone)
})

test('whoever has no login reads that it is missing, not that there is nothing of his own', async () => {
  useUserStore().$reset()
  const ask = vi.fn(async () => none)
  expect(await forOwner(ask, hasNoRows)('7')).toEqual(gone)
  expect(await forKnownUser(ask, hasNoRows)('7')).toEqual(none)
})
