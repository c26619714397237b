import { expect, test } from 'vitest'
import { matchesSearch, splitByMatch } from './layerSearch'

test.each([
  ['山塘', '', '山塘'],
  ['abc和ABC', 'abc', '[abc]和[abc]'],
  ['水田(一组)$&', '(', '水田[(]一组)$&'],
  ['a.b', '.', 'a[.]b'],
  ['山塘', '水', '山塘'],
])('in %s, highlights the matches of the search text %j: %s', (text, search, highlightedText) => {
  const parts = splitByMatch(text, search).map((part) =>
    part.isMatch ? `[${part.text}]` : part.text,
  )
  expect(parts.join('')).toBe(highlightedText)
})

test('the search is case-sensitive and never finds a record without a title', () => {
  expect([
    matchesSearch('ABC', 'abc'),
    matchesSearch('xabc', 'abc'),
    matchesSearch('', ''),
  ]).toEqual([false, true, false])
})
