import { expect, test } from 'vitest'
import { matchesSearch, splitByMatch } from './layerSearch'

test.each([
  ['山塘', '', '山塘'],
  ['abc和ABC', 'abc', '[abc]和[abc]'],
  ['水田(一组)$&', '(', '水田[(]一组)$&'],
  ['a.b', '.', 'a[.]b'],
  ['山塘', '水', '山塘'],
])('in %s, the search text %j is marked as %s', (text, search, shown) => {
  const parts = splitByMatch(text, search).map((part) =>
    part.found ? `[${part.text}]` : part.text,
  )
  expect(parts.join('')).toBe(shown)
})

test('the search is case-sensitive and never finds an empty name', () => {
  expect([
    matchesSearch('ABC', 'abc'),
    matchesSearch('xabc', 'abc'),
    matchesSearch('', ''),
  ]).toEqual([false, true, false])
})
