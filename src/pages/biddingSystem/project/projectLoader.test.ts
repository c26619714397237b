import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { request } from '@/api/client/request'
import { logIn } from '@/api/client/session'
import { blocksOf } from '../projectFacts/projectBlocks'
import { createProjectLoader } from './projectLoader'

vi.mock(import('@/api/client/request'), async (original) => ({
  ...(await original()),
  request: vi.fn(),
}))

test('a bidding fails to load without its terms, but keeps them for the same user if a later reload fails', async () => {
  setActivePinia(createPinia())
  let failsToLoadTerms = true
  const records = { getJpglInfo: { jpzt: 3 }, details: {} }
  vi.mocked(request).mockImplementation(async (path = '') => {
    if ((failsToLoadTerms && path.includes('getJpglInfo')) || path.includes('getGgxxByJpid'))
      return { code: 500, msg: '系统繁忙', data: null }
    const data = Object.entries(records).find(([name]) => path.includes(name))?.[1] ?? null
    return { code: 200, msg: '', data }
  })
  const load = createProjectLoader({ id: '1', xmid: 'T1', jpid: '7', isBidding: true }, vi.fn())
  expect(await load()).toMatchObject({ code: 500, data: null })
  failsToLoadTerms = false
  const { data: detail } = await load()
  expect(blocksOf(detail!, {}).at(-1)).toMatchObject({ name: '交易公告', hasNoticeFailed: true })
  failsToLoadTerms = true
  expect((await load()).data?.bidding?.terms).toEqual({ jpzt: 3 })
  logIn({ token: 't2', userId: '2' })
  expect(await load()).toMatchObject({ code: 500, data: null })
})
