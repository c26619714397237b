import { expect, test } from 'vitest'
import { formatThousands, toExcerpt } from './displayFormats'
import { getFileType } from './fileType'
import { shortenRegionCode } from './regionCode'

test.each([
  [formatThousands, 1234567, '1,234,567'],
  [formatThousands, 1234.5, '1,234.5'],
  [formatThousands, '1234.50', '1,234.50'],
  [formatThousands, -1234.5, '-1,234.5'],
  [formatThousands, -0.5, '-0.5'],
  [formatThousands, '', 0],
  [formatThousands, '面议', '面议'],
  [shortenRegionCode, '43000000000000', '43'],
  [shortenRegionCode, '43100200000000', '431002'],
  [shortenRegionCode, '43100210000000', '431002100'],
  [shortenRegionCode, '43100210020000', '431002100200'],
  [shortenRegionCode, '1', '10'],
  [shortenRegionCode, '0', ''],
  [getFileType, '/a.mp4?v=1', 'video'],
  [getFileType, '/a.PNG', 'image'],
  [getFileType, '/a.Png', 'file'],
  [getFileType, '/png/rm', 'file'],
  [getFileType, '', undefined],
  [toExcerpt, undefined, ''],
  [toExcerpt, '稻'.repeat(33), '稻'.repeat(33)],
  [toExcerpt, '稻'.repeat(34), `${'稻'.repeat(33)}...`],
  [toExcerpt, '🌾'.repeat(17), `${'🌾'.repeat(16)}...`],
])('%o converts %j to %j', (format, value, text) => {
  expect((format as (value: unknown) => unknown)(value)).toBe(text)
})
