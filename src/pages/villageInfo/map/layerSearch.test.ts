import { expect, test } from 'vitest'
import { matchesSearch, splitByMatch } from './layerSearch'

test.each([
  ['山塘', '', '山塘'],
  ['abc和ABC', 'abc', '[abc]和[abc]'],
  ['水田(一组)$&', '(', '水田[(]一组)$&'],
  ['a.b', '.', 'a[.]b'],
  ['山塘', '水', '山塘'],
])('%s marks %j as %s', (text, search, shown) => {
  const parts = splitByMatch(text, search).map((part) =>
    part.found ? `[${part.text}]` : part.text,
  )
  expect(parts.join('')).toBe(shown)
})

test('a list finds the letters as they were typed, and nothing without a name', () => {
  expect([
    matchesSearch('ABC', 'abc'),
    matchesSearch('xabc', 'abc'),
    matchesSearch('', ''),
  ]).toEqual([false, true, false])
})
