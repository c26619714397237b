import { expect, test } from 'vitest'
import { fitNickname, hasPictograph } from './nickname'

test('a nickname ends at its twelfth place, and never in half a character', () => {
  expect(fitNickname('一二三四五六七八九十甲乙丙')).toBe('一二三四五六七八九十甲乙')
  expect(fitNickname('一二三四五六七八九十甲𠮷')).toBe('一二三四五六七八九十甲')
})

test.each([
  ['小满\u{1f300}', true],
  ['\u{1f64f}', true],
  ['\u{1f680}', false],
  ['\u2600', false],
  ['田 a1&=，𠮷', false],
])('%s holds a pictograph: %s', (text, holds) => {
  expect(hasPictograph(text)).toBe(holds)
})
