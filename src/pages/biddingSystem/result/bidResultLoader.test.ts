import { expect, test, vi } from 'vitest'
import { getTradingProject } from '@/api/trading/tradingProjectCalls'
import { createBidResultLoader } from './bidResultLoader'

const respondOk = vi.hoisted(() => async () => ({ code: 200, data: {} }))
vi.mock('@/api/trading/biddingCalls', () => ({
  getBiddingResult: respondOk,
  getBiddingRules: respondOk,
}))
vi.mock('@/api/trading/tradingProjectCalls', () => ({ getTradingProject: vi.fn() }))

test('loads the result even if the request for its project fails, and keeps a project loaded earlier', async () => {
  const project = { xmmc: '旱地经营权流转' }
  vi.mocked(getTradingProject)
    .mockRejectedValue(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({ code: 200, msg: '', data: project } as never)
  const load = createBidResultLoader({ id: '1', jpid: '7' })
  const results = [await load(), await load(), await load()]
  expect(results.map(({ data }) => data?.project)).toEqual([null, project, project])
})
