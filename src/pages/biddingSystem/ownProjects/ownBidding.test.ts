import { expect, test } from 'vitest'
import type { OwnBiddingRow } from '@/api/trading/tradingListCalls'
import { nextStepOf, priceOf, promptOf, timePartsOf } from './ownBidding'

const waitingText = '您已上传缴费凭证，审核中，请您耐心等待审核结果。'
const paymentText = '报名资格审核已通过，请尽快缴费并上传缴费凭证！'
const start = '2025-03-01 09:00:00'

/** Returns the last part of the next step's route, the refusal, or an empty string. */
function getNextTarget(row: Partial<OwnBiddingRow>) {
  const step = nextStepOf(row, 'me')
  if (!step) return ''
  return 'route' in step ? step.route.split('/').at(-1) : step.refusal
}

test.each<[Partial<OwnBiddingRow>, string, string?]>([
  [{ jpzt: '3', bmrJpzt: 4 }, '竞价已开始，立即出价！', '您没有竞价资格！'],
  [{ jpzt: 3, bmrJpzt: '5' }, '竞价已开始，立即出价！', 'bidHall'],
  [{ jpzt: '2', bmrJpzt: 4, bzjpz: 'a.jpg' }, waitingText],
  [{ jpzt: '2', bmrJpzt: 4 }, paymentText, 'pay'],
  [{ jpzt: '2', bmrJpzt: 2 }, paymentText],
  [{ jpzt: '45', bmrJpzt: 4, jpqssjj: '2999-03-01 09:00:00' }, paymentText, 'pay'],
  [{ jpzt: '45', bmrJpzt: 4, jpqssjj: start }, '项目因报名人数不够，项目终止。'],
  [{ jpzt: '31', bmrJpzt: 5, jpqssjj: start }, `本次竞价将在 ${start} 开始，请您留意时间`],
  [{ jpzt: '31', bmrJpzt: 5 }, '恭喜您，您的报名审核已通过，请留意竞价时间。'],
  [{ jpzt: '31', bmrJpzt: 4, jzfpz: 'a' }, '费用审核失败。'],
  [{ jpzt: '31', bmrJpzt: 1 }, '报名资格审核未通过!'],
  [{ jpzt: '43', cjUserid: 'me' }, '项目定标审核中，请您去签订成交确认书！', 'transactSign'],
  [{ jpzt: '43', cjUserid: 'me', isCjqrs: '1' }, '项目定标审核中，请您耐心等待。'],
  [{ jpzt: '43', cjUserid: '' }, '项目定标审核中，请您去签订成交确认书！', 'transactSign'],
  [{ jpzt: '43', cjUserid: 'other' }, '项目定标审核中，请您耐心等待。'],
  [{ jpzt: '44', cjUserid: 'me' }, '恭喜您中标！', 'bidResult'],
  [{ jpzt: '44', cjUserid: 'other' }, '很遗憾，您本次未中标。', 'bidResult'],
  [{ jpzt: '46' }, ''],
])(
  'the card of a bidding with %o shows "%s" and the matching next step',
  (row, prompt, target = '') => {
    expect(promptOf(row, 'me')).toBe(prompt)
    expect(getNextTarget(row)).toBe(target)
  },
)

test('shows the time and the price that match the bidding state', () => {
  const row = { bmjssj: 'closes', jpqssjj: 'begins', jpjssj: 'ends', qsjpjg: 100 }
  const timeTexts = ['2', '45', '31', '3', '4', '43'].map((jpzt) =>
    timePartsOf({ ...row, jpzt }).join(' '),
  )
  expect(timeTexts).toEqual([
    '报名截止 closes',
    '竞价开始 begins',
    '竞价开始 begins',
    '竞价截止 ends',
    '竞价截止 ends',
    '',
  ])
  // The bidding should have started, but was cancelled.
  expect(timePartsOf({ ...row, jpzt: '45', jpqssjj: start })).toEqual(['报名截止', 'closes'])
  expect(priceOf({ ...row, jpzt: '3' })).toEqual({ caption: '当前价:', price: 100, unit: '元' })
  expect(priceOf({ ...row, jpzt: '44', dqjpjg: 130 }).price).toBe(130)
  expect(priceOf({ ...row, jpzt: '46' }).caption).toBe('价格：')
})
