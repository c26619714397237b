import { expect, test } from 'vitest'
import { parseExactJson } from './exactJson'

test.each([
  ['{"id":1234567890123456789}', { id: '1234567890123456789' }],
  ['[-1234567890123456789,7]', ['-1234567890123456789', 7]],
  [
    '{"xzqh":43000000000000,"jd":112.12345678901234567}',
    { xzqh: 43000000000000, jd: 112.12345678901235 },
  ],
  ['{"a":"x\\"1234567890123456789 1"}', { a: 'x"1234567890123456789 1' }],
  ['1234567890123456789', '1234567890123456789'],
])('parses %s, with long integers as strings', (text, value) => {
  expect(parseExactJson(text)).toEqual(value)
})
