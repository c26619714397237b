import { expect, test } from 'vitest'
import type { Bid, Registration } from '@/api/trading/biddingCalls'
import {
  formatBiddingDuration,
  getActionText,
  getCaptionedCurrentPrice,
  getCountdown,
  getLeadingBids,
} from './biddingStanding'

const withRegistration = (zt: number, vouchers: Registration = {}) => ({
  bmrInfo: { id: '1', zt, ...vouchers },
})

test.each([
  [{ jpzt: 2, bmrInfo: {} }, '立即报名'],
  [{ jpzt: '2', ...withRegistration(1) }, '报名待审核'],
  [{ jpzt: '2', ...withRegistration(2) }, '立即报名'],
  [{ jpzt: '2', ...withRegistration(4, { bzjpz: 'a.jpg' }) }, '立即缴费'],
  [{ jpzt: '45', ...withRegistration(2) }, '报名结束'],
  [{ jpzt: '45', ...withRegistration(4) }, '立即缴费'],
  [{ jpzt: '45', ...withRegistration(4, { bzjpz: 'a.jpg' }) }, '缴费待审核'],
  [{ jpzt: 45, ...withRegistration(5) }, '您已报名'],
  [{ jpzt: '21' }, '待公布报名时间'],
  [{ jpzt: '31', jpqssjj: '2025-03-01 09:00:00' }, '等待竞价'],
  [{ jpzt: '3', ...withRegistration(4) }, '立即竞价'],
  [{ jpzt: 11 }, ''],
])('for the bidding %o, the label of the button is "%s"', (bidding, text) => {
  expect(getActionText(bidding)).toBe(text)
})

test('without a bidding, the label of the button is empty', () => {
  expect(getActionText(undefined)).toBe('')
})

test.each([
  ['', '2025-03-01 09:00:00', '时间待定'],
  ['待定', '2025-03-01 09:00:00', '时间格式错误'],
  ['2025-03-01 09:00:00', '2025-03-01 09:00:00', '时间设置异常'],
  ['2025-03-01 10:00:00', '2025-03-03 13:00:30', '2天3小时'],
  ['2025-03-01 10:00:00', '2025-03-01 10:00:40', '少于1分钟'],
])('shows the duration from "%s" to "%s" as "%s"', (start, end, text) => {
  expect(formatBiddingDuration(start, end)).toBe(text)
})

test('after registration closes, counts down to the bidding; after an award, stays at zero', () => {
  const times = { bmjssj: 'closed', jpqssjj: 'begins' }
  expect(getCountdown({ jpzt: 45, ...times })).toEqual({
    label: '距离竞价开始还剩',
    endTime: 'begins',
  })
  expect(getCountdown({ jpzt: 44, bmjssj: 'closed' })).toEqual({
    label: '剩余时间',
    endTime: 'closed',
  })
  expect(getCountdown({ jpzt: '21' })).toEqual({ label: '距离报名时间还有', endTime: undefined })
  expect(getCountdown({ jpzt: 46 })).toEqual({ label: '', endTime: undefined })
})

test('equal bids lead together only if prices go down and no bidder has priority', () => {
  const bids = [100, '100', 120].map((dqjpjg) => ({ dqjpjg }) as Bid)
  const countLeadingBids = (bidding: object) => getLeadingBids(bids, bidding).size
  expect(countLeadingBids({ jpfs: '2', sfyxgmr: '0' })).toBe(2)
  expect(countLeadingBids({ jpfs: 2, sfyxgmr: '1' })).toBe(1)
  expect(countLeadingBids({ jpfs: 1, sfyxgmr: '0' })).toBe(1)
  expect(getLeadingBids([], { jpfs: 2, sfyxgmr: 0 }).size).toBe(0)
})

test.each([
  [{ jpzt: 3, dqjpjg: 0, qsjpjg: 600 }, '当前价:0元'],
  [{ jpzt: '3', qsjpjg: 600 }, '当前价:600元'],
  [{ jpzt: 43, dqjpjg: 700, qsjpjg: 600 }, '当前价:700元'],
  [{ jpzt: 44, dqjpjg: 700, jgdwText: '元/亩' }, '成交价:700元/亩'],
])('shows the price of %o with its label: %s', (bidding, text) => {
  const { caption, price, unit } = getCaptionedCurrentPrice(bidding)
  expect(`${caption}${price}${unit}`).toBe(text)
})
