import { expect, test } from 'vitest'
import type { BiddingRow } from '@/api/trading/tradingListCalls'
import { areaText, cardCountdown, cardPicture, cardPrice, varietyText } from './projectCardTexts'

const row = (fields: Partial<BiddingRow>): BiddingRow => ({
  id: '1',
  xmid: 'T1',
  xmmc: '',
  ...fields,
})

test.each<[Partial<BiddingRow>, string]>([
  [{ jpzt: 2 }, '挂牌底价:600元'],
  [{ jpzt: '3', dqjpjg: 720 }, '当前价:720元'],
  [{ jpzt: 3, dqjpjg: '' }, '当前价:600元'],
  [{ jpzt: 43, dqjpjg: 720 }, '最高价:600元'],
  [{ jpzt: '44', dqjpjg: 720, jgdwText: '元/亩' }, '成交价:720元/亩'],
  [{ jpzt: 47 }, '价格：600元'],
])('returns the price text of auction %o', (fields, text) => {
  const { caption, price, unit } = cardPrice(row({ qsjpjg: 600, ...fields }), true)
  expect(`${caption}${price}${unit}`).toBe(text)
})

test('never shows the starting price in place of a missing final price', () => {
  expect(cardPrice(row({ jpzt: 44, qsjpjg: 600 }), true).price).toBeUndefined()
})

test.each<[Partial<BiddingRow>, string]>([
  [{ gpdj: 800, tdjydwText: '元/年' }, '800元/年'],
  [{ gpdj: 800, tdjydwText: '-' }, '800'],
  [{ gpdj: 800 }, '面议'],
  [{ gpdj: 800, tdjydwText: '面议' }, '面议'],
])('returns the price text of listing %o', (fields, text) => {
  const { price, unit } = cardPrice(row(fields), false)
  expect(`${price}${unit}`).toBe(text)
})

test('only upcoming and running auctions have a countdown, each state to its own time', () => {
  const times = { bmkssj: 'opens', bmjssj: 'closes', jpqssjj: 'begins', jpjssj: 'ends' }
  const shown = [21, 2, 31, 45, 3, 4, 0, 44].map(
    (jpzt) => cardCountdown(row({ jpzt, ...times }))?.to,
  )
  expect(shown).toEqual([
    'opens',
    'closes',
    'begins',
    'begins',
    'ends',
    'ends',
    undefined,
    undefined,
  ])
  expect(cardCountdown(row({ jpzt: 44 }))).toBeUndefined()
  expect(cardCountdown(row({ jpzt: 11 }))).toMatchObject({ caption: '' })
})

test('returns the picture, variety and area of a project', () => {
  expect(cardPicture(row({ bXmtp: 'a.jpg,b.jpg' }), false)).toBe('a.jpg')
  expect(cardPicture(row({}), true)).toContain('jingjiaDetail.jpg')
  const varieties = [{ id: '7', dictCode: '', label: '林权' }]
  expect(varietyText(row({ jypz: '7' }), varieties)).toBe('林权')
  expect(varietyText(row({ jypz: '1594939713284747265', twolxText: '农房' }), varieties)).toBe(
    '农房',
  )
  expect(areaText(row({ zmj: '1395.5' }))).toBe('1,395.5亩')
  expect(areaText(row({ zmj: 3, jypz: '1594933191116861441' }))).toBe('3平方米')
})
