import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { getBidding } from '@/api/trading/biddingCalls'
import { loadingText } from '@/app/loadingWhile'
import { pageKey } from '@/app/pageHooks'
import { lostRegistration } from './lostRegistration'

vi.mock('@/api/trading/biddingCalls', () => ({ getBidding: vi.fn() }))

test.each([
  ['nothing', undefined, undefined, false],
  ['a new registration', undefined, { id: '1', zt: 1 }, true],
  ['the refused one, as it was', { id: '1', zt: '3' }, { id: '1', zt: 3 }, false],
  ['the refused one, handed in again', { id: '1', zt: 3 }, { id: '1', zt: 1 }, true],
])('after a lost response, the server returns %s', async (_, before, bmrInfo, stored) => {
  vi.mocked(getBidding).mockResolvedValue({ code: 200, msg: '', data: { bmrInfo } } as never)
  const app = createApp({}).provide(pageKey, {} as never)
  const lost = app.runWithContext(() => lostRegistration('7', () => before))
  const answer = lost.wasStored?.()
  // The user has left the page by then, so no spinner may block the next one.
  expect(loadingText.value).toBeUndefined()
  expect(await answer).toBe(stored)
})
