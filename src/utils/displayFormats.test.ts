import { expect, test } from 'vitest'
import { excerpt, formatThousands } from './displayFormats'
import { getFileType } from './fileType'
import { shortRegionCode } from './regionCode'

test.each([
  [formatThousands, 1234567, '1,234,567'],
  [formatThousands, 1234.5, '1,234.5'],
  [formatThousands, '1234.50', '1,234.50'],
  [formatThousands, -1234.5, '-1,234.5'],
  [formatThousands, -0.5, '-0.5'],
  [formatThousands, '', 0],
  [formatThousands, '面议', '面议'],
  [shortRegionCode, '43000000000000', '43'],
  [shortRegionCode, '43100200000000', '431002'],
  [shortRegionCode, '43100210000000', '431002100'],
  [shortRegionCode, '43100210020000', '431002100200'],
  [shortRegionCode, '1', '10'],
  [shortRegionCode, '0', ''],
  [getFileType, '/a.mp4?v=1', 'video'],
  [getFileType, '/a.PNG', 'image'],
  [getFileType, '/a.Png', 'file'],
  [getFileType, '/png/rm', 'file'],
  [getFileType, '', undefined],
  [excerpt, undefined, ''],
  [excerpt, '稻'.repeat(33), '稻'.repeat(33)],
  [excerpt, '稻'.repeat(34), `${'稻'.repeat(33)}...`],
  [excerpt, '🌾'.repeat(17), `${'🌾'.repeat(16)}...`],
])('%o formats %j', (format, value, text) => {
  expect((format as (value: unknown) => unknown)(value)).toBe(text)
})
