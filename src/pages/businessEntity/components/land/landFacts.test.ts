/*
 * Checks that a land nature is found by its code, as text or number, or by its own words, and that
 * unknown values give an empty text.
 */
import { expect, test } from 'vitest'
import { natureText, yesNo } from './landFacts'

test.each([
  ['149', '承包地'],
  [147, '集体资源资产'],
  ['四荒地', '四荒地'],
  ['151', ''],
  [undefined, ''],
])('land of the nature %s is %s', (kept, text) => expect(natureText(kept)).toBe(text))

test.each([
  [1, '是'],
  ['1', '是'],
  [0, '否'],
  ['', ''],
])('%s means "%s"', (kept, text) => expect(yesNo(kept)).toBe(text))
