import { expect, test } from 'vitest'
import { formatBirthOrder, getBirthBadge, getBirthOrderChoices, kinshipOf } from './birthOrder'

test('formats the birth order, as in 长子 for a son, 九女 for a daughter and 老大 for both', () => {
  const getNames = (sex: string) => getBirthOrderChoices(sex).map(({ text }) => text)
  expect(getNames('男').slice(0, 3)).toEqual(['长子', '次子', '三子'])
  expect(getNames('女').slice(8, 11)).toEqual(['九女', '十女', '十一女'])
  expect([getNames('男')[19], getNames('女')[20]]).toEqual(['二十子', '之女'])
  expect([1, '2', 21, '', 22].map(formatBirthOrder)).toEqual(['老大', '老二', '老二十一', '-', '-'])
})

test.each([
  [{ relation: '始祖', sex: '男', sort: 3 }, '始祖', '始祖'],
  [{ relation: '女儿', sex: '女', sort: 9 }, '九女', '九女'],
  [{ relation: '儿子', sex: '男', sort: 22 }, '儿子', '儿子'],
  [{ relation: '儿子', sex: '男', sort: '' }, '儿子', '儿子'],
  [{ relation: '孩子', sex: '', sort: 2 }, '', '次女'],
  [{ relation: '丈夫', sex: '男', sort: '' }, '儿子', '丈夫'],
])('for %o, the birth-order badge is "%s" and the kinship label "%s"', (person, badge, kinship) => {
  expect([getBirthBadge(person), kinshipOf(person)]).toEqual([badge, kinship])
})
