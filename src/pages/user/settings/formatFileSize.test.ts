import { expect, test } from 'vitest'
import { formatFileSize } from './formatFileSize'

test.each([
  [0, '0B'],
  [1023, '1023B'],
  [1024, '1.00KB'],
  [1536, '1.50KB'],
  [1024 ** 2 - 1, '1024.00KB'],
  [1024 ** 2, '1.00MB'],
  [1024 ** 3, '1.00GB'],
  [2048 * 1024 ** 3, '2048.00GB'],
])('formats %d bytes as %s', (bytes, text) => {
  expect(formatFileSize(bytes)).toBe(text)
})
