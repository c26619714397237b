/*
 * Checks the label, the price and the opened page of a trade for the modes that `lzjyfs` holds.
 * `createRow` fills the required fields, so each case names only those that matter to it. The
 * notice lookup is mocked, which lets the last test run a procurement with a notice, without one
 * and with a failed request.
 */
import { expect, test, vi } from 'vitest'
import { findNoticeId } from '@/api/trading/noticeCalls'
import type { BiddingRow } from '@/api/trading/tradingListCalls'
import { currentToast, networkErrorText } from '@/app/messages'
import { getTradeLabel, getTradePrice, openTradePage } from './releasedTrade'

vi.mock('@/api/trading/noticeCalls', () => ({ findNoticeId: vi.fn() }))

const createRow = (fields: Partial<BiddingRow>): BiddingRow => ({
  id: '7',
  xmid: 'X7',
  xmmc: '',
  ...fields,
})
/**
 * The codes count from 1, so `jpzt` 2 finds '竞价中', and 9 finds nothing.
 */
const states = ['报名中', '竞价中'].map((label, index) => ({
  id: '',
  dictCode: String(index + 1),
  label,
}))

// The mode is decided before the state: 5 has no label although `xzzt` is set, 2 and '3' read only
// `xzzt`, and 1 reads only `jpzt`.
test.each([
  [{ lzjyfs: 5, xzzt: 3 }, ''],
  [{ lzjyfs: 2, xzzt: 3 }, '已成交'],
  [{ lzjyfs: '3', xzzt: 1 }, '挂牌中'],
  [{ lzjyfs: 1, jpzt: 2 }, '竞价中'],
  [{ lzjyfs: 1, jpzt: 9 }, ''],
])('the label of trade %o is "%s"', (fields, label) => {
  expect(getTradeLabel(createRow(fields), states)).toBe(label)
})

// In the third case the unit '-' counts as missing and becomes ' 元'. In the fourth, the empty
// `dqjpjg` is skipped, and `qsjpjg` with 15 wins over `gpdj` with 12.
test.each([
  [{ lzjyfs: 5, gpdj: 12 }, undefined],
  [{ gpdj: '面议', tdjydwText: '元/亩' }, '面议'],
  [{ gpdj: 12, tdjydwText: '-' }, '￥12 元'],
  [{ gpdj: 12, qsjpjg: 15, dqjpjg: '', tdjydwText: '元/亩' }, '￥15元/亩'],
  [{}, undefined],
])('returns the price of trade %o, if it has one', (fields, text) => {
  const price = getTradePrice(createRow(fields))
  expect(price && `${price.sign}${price.amount}${price.unit}`).toBe(text)
})

test('opens the page that belongs to a listing, a bidding or a procurement', async () => {
  const open = vi.fn()
  const details = '/pages/biddingSystem/biddingList/biddingDetails'
  // This row has no `jpid`, so the call passes it as undefined, which the matcher treats like a
  // missing property.
  await openTradePage(createRow({ lzjyfs: 2 }), open)
  expect(open).toHaveBeenLastCalledWith(details, { id: '7', xmid: 'X7', type: 0 })
  await openTradePage(createRow({ lzjyfs: 1, jpid: 'J' }), open)
  expect(open).toHaveBeenLastCalledWith(details, { id: '7', jpid: 'J', xmid: 'X7', type: 1 })

  const mockedFindNoticeId = vi.mocked(findNoticeId)
  mockedFindNoticeId.mockResolvedValueOnce({
    code: 200,
    msg: '',
    data: { rows: [{ id: 'N' }], total: 1 },
  })
  await openTradePage(createRow({ lzjyfs: 5 }), open)
  expect(open).toHaveBeenLastCalledWith('/pages/biddingSystem/home/news/noticeDetail', {
    id: 'N',
  })

  mockedFindNoticeId.mockResolvedValueOnce({ code: 200, msg: '', data: { rows: [], total: 0 } })
  await openTradePage(createRow({ lzjyfs: 5 }), open)
  expect(currentToast.value?.text).toBe('此项目不可查看！')
  // After a lost response, it is unknown whether the project can be viewed.
  mockedFindNoticeId.mockRejectedValueOnce(new Error('offline'))
  await openTradePage(createRow({ lzjyfs: 5 }), open)
  expect(currentToast.value?.text).toBe(networkErrorText)
  // The three calls are the listing, the bidding and the notice that was found. Neither case with
  // a toast opened a page.
  expect(open).toHaveBeenCalledTimes(3)
})
