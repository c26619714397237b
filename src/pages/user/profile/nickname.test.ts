import { expect, test } from 'vitest'
import { hasEmoji } from './nickname'

test.each([
  ['小满\u{1f300}', true],
  ['\u{1f64f}', true],
  ['\u{1f680}', false],
  ['\u2600', false],
  ['田 a1&=，𠮷', false],
])('the nickname "%s" contains a forbidden emoji: %s', (text, isEmoji) => {
  expect(hasEmoji(text)).toBe(isEmoji)
})
