import { expect, test, vi } from 'vitest'
import { createApp, shallowRef } from 'vue'
import { type Bidding, getBidding } from '@/api/trading/biddingCalls'
import { loadingText } from '@/app/loadingWhile'
import { pageKey } from '@/app/pageHooks'
import { createLostRegistrationCheck } from './lostRegistration'

vi.mock('@/api/trading/biddingCalls', () => ({ getBidding: vi.fn() }))

test.each([
  ['nothing', undefined, undefined, false],
  ['a new registration', undefined, { id: '1', zt: 1 }, true],
  ['the rejected one, unchanged', { id: '1', zt: '3' }, { id: '1', zt: 3 }, false],
  ['the rejected one, submitted again', { id: '1', zt: 3 }, { id: '1', zt: 1 }, true],
])(
  'after a lost response, checks whether the registration was stored: the server returns %s',
  async (_, previousRegistration, bmrInfo, isStored) => {
    vi.mocked(getBidding).mockResolvedValue({ code: 200, msg: '', data: { bmrInfo } } as never)
    const app = createApp({}).provide(pageKey, {} as never)
    const bidding = shallowRef<Pick<Bidding, 'bmrInfo'>>()
    const lostResponse = app.runWithContext(() =>
      createLostRegistrationCheck('7', () => bidding.value),
    )
    bidding.value = { bmrInfo: previousRegistration }
    // The page has reloaded while the registration was being sent.
    bidding.value = { bmrInfo }
    const wasStored = lostResponse.wasStored()
    // The user has already left the page, so no spinner may block the next page.
    expect(loadingText.value).toBeUndefined()
    expect(await wasStored).toBe(isStored)
  },
)
