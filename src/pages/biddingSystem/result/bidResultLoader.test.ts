import { expect, test, vi } from 'vitest'
import { getTradingProject } from '@/api/trading/tradingProjectCalls'
import { bidResultLoader } from './bidResultLoader'

const respondOk = vi.hoisted(() => async () => ({ code: 200, data: {} }))
vi.mock('@/api/trading/biddingCalls', () => ({
  getBiddingResult: respondOk,
  getBiddingRules: respondOk,
}))
vi.mock('@/api/trading/tradingProjectCalls', () => ({ getTradingProject: vi.fn() }))

test('loads a result even if its project fails, and keeps a project loaded before', async () => {
  const project = { xmmc: '旱地经营权流转' }
  vi.mocked(getTradingProject)
    .mockRejectedValue(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({ code: 200, msg: '', data: project } as never)
  const load = bidResultLoader({ id: '1', jpid: '7' })
  const results = [await load(), await load(), await load()]
  expect(results.map(({ data }) => data?.project)).toEqual([null, project, project])
})
