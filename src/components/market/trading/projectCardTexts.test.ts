/*
 * Feeds partial bidding rows to the functions that produce a card's texts and compares the results
 * with what the user reads. Prices go through `getCardPrice`, whose second argument selects the
 * rules for biddings or for fixed-price listings; countdown, picture, variety and area follow from
 * the row's codes and, where needed, a dictionary.
 */
import { expect, test } from 'vitest'
import type { BiddingRow } from '@/api/trading/tradingListCalls'
import {
  getAreaText,
  getCardCountdown,
  getCardPicture,
  getCardPrice,
  getVarietyLabel,
} from './projectCardTexts'

const createRow = (fields: Partial<BiddingRow>): BiddingRow => ({
  id: '1',
  xmid: 'T1',
  xmmc: '',
  ...fields,
})

// The start price is 600 unless a case overrides it. In state 43, a bid of 720 is the highest
// price, but 550 lies below 600, so the caption becomes neutral.
test.each<[Partial<BiddingRow>, string]>([
  [{ jpzt: 2 }, '挂牌底价:600元'],
  [{ jpzt: '3', dqjpjg: 720 }, '当前价:720元'],
  [{ jpzt: 3, dqjpjg: '' }, '当前价:600元'],
  [{ jpzt: 43, dqjpjg: 720 }, '最高价:720元'],
  [{ jpzt: 43, dqjpjg: 550 }, '当前价:550元'],
  [{ jpzt: '44', dqjpjg: 720, jgdwText: '元/亩' }, '成交价:720元/亩'],
  [{ jpzt: 47 }, '价格：600元'],
])('shows the price of bidding %o as "%s"', (fields, text) => {
  const { caption, price, unit } = getCardPrice(createRow({ qsjpjg: 600, ...fields }), true)
  expect(`${caption}${price}${unit}`).toBe(text)
})

test('an awarded bidding never shows the start price in place of a missing final price', () => {
  expect(getCardPrice(createRow({ jpzt: 44, qsjpjg: 600 }), true).price).toBeUndefined()
})

// A unit of "-" keeps the number and drops the unit, whereas a missing unit hides even a known
// price of 800.
test.each<[Partial<BiddingRow>, string]>([
  [{ gpdj: 800, tdjydwText: '元/年' }, '800元/年'],
  [{ gpdj: 800, tdjydwText: '-' }, '800'],
  [{ gpdj: 800 }, '面议'],
  [{ gpdj: 800, tdjydwText: '面议' }, '面议'],
])('shows the price of listing %o as "%s"', (fields, text) => {
  const { price, unit } = getCardPrice(createRow(fields), false)
  expect(`${price}${unit}`).toBe(text)
})

test('the end of the countdown depends on a bidding’s state; an awarded bidding has no countdown', () => {
  const times = { bmkssj: 'opens', bmjssj: 'closes', jpqssjj: 'begins', jpjssj: 'ends' }
  // Codes 0 and 44 both give undefined here, for different reasons: 0 has a countdown without an
  // end time, 44 has no countdown. The two expectations after the list tell such cases apart.
  const endTimes = [21, 2, 31, 45, 3, 4, 0, 44].map(
    (jpzt) => getCardCountdown(createRow({ jpzt, ...times }))?.endTime,
  )
  expect(endTimes).toEqual([
    'opens',
    'closes',
    'begins',
    'begins',
    'ends',
    'ends',
    undefined,
    undefined,
  ])
  expect(getCardCountdown(createRow({ jpzt: 44 }))).toBeUndefined()
  expect(getCardCountdown(createRow({ jpzt: 11 }))).toMatchObject({ caption: '' })
})

test('returns the picture, variety and area of a project', () => {
  expect(getCardPicture(createRow({ bXmtp: '/a.jpg,/b.jpg' }), false)).toBe('/a.jpg')
  expect(getCardPicture(createRow({}), true)).toContain('jingjiaDetail.jpg')
  const varieties = [{ id: '7', dictCode: '', label: '林权' }]
  expect(getVarietyLabel(createRow({ jypz: '7' }), varieties)).toBe('林权')
  // This id is absent from `varieties`; the label comes from the row's own `twolxText`.
  expect(
    getVarietyLabel(createRow({ jypz: '1594939713284747265', twolxText: '农房' }), varieties),
  ).toBe('农房')
  expect(getAreaText(createRow({ zmj: '1395.5' }))).toBe('1,395.5亩')
  expect(getAreaText(createRow({ zmj: 3, jypz: '1594933191116861441' }))).toBe('3平方米')
})
