import { expect, test } from 'vitest'
import { birthBadge, birthOrders, formatBirthOrder, kinshipOf } from './birthOrder'

test('names the birth order of sons and daughters', () => {
  const names = (sex: string) => birthOrders(sex).map(({ text }) => text)
  expect(names('男').slice(0, 3)).toEqual(['长子', '次子', '三子'])
  expect(names('女').slice(8, 11)).toEqual(['九女', '十女', '十一女'])
  expect([names('男')[19], names('女')[20]]).toEqual(['二十子', '之女'])
  expect([1, '2', 21, '', 22].map(formatBirthOrder)).toEqual(['老大', '老二', '老二十一', '-', '-'])
})

test.each([
  [{ relation: '始祖', sex: '男', sort: 3 }, '始祖', '始祖'],
  [{ relation: '女儿', sex: '女', sort: 9 }, '九女', '九女'],
  [{ relation: '儿子', sex: '男', sort: 22 }, '儿子', '儿子'],
  [{ relation: '儿子', sex: '男', sort: '' }, '儿子', '儿子'],
  [{ relation: '孩子', sex: '', sort: 2 }, '', '次女'],
  [{ relation: '丈夫', sex: '男', sort: '' }, '儿子', '丈夫'],
])('%o has the badge "%s" in the tree and the kinship "%s"', (person, badge, kinship) => {
  expect([birthBadge(person), kinshipOf(person)]).toEqual([badge, kinship])
})
