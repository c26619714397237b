import { expect, test, vi } from 'vitest'
import { getOwnBid } from '@/api/trading/biddingCalls'
import { loadOwnBid } from './hallBids'

vi.mock('@/api/trading/biddingCalls')

test.each([
  ['an empty record', {}, 0],
  ['a record without values', { id: null, jph: null, dqjpjg: null }, 0],
  ['a bid', { id: '1', jph: 'A', dqjpjg: '100.00' }, 1],
])(
  'a bidder who may bid only once can bid unless the server returns a bid: it returns %s',
  async (_, data, bidCount) => {
    vi.mocked(getOwnBid).mockResolvedValue({ code: 200, msg: '', data: data as object })
    expect((await loadOwnBid('7')).rows).toHaveLength(bidCount)
  },
)
