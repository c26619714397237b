import { expect, test } from 'vitest'
import {
  formatPostDistance,
  formatPublishTime,
  formatWorkers,
  payOf,
  removeLineBreaks,
} from './labourPostWords'

test.each([
  ['8', '按日支付', 8, '元/天'],
  ['150.5', '按月支付', 150.5, '元/月'],
  ['99.999', '按周支付', 100, '元/周'],
  ['12', '按件支付', 12, '元/'],
  ['面议', '', '面议', undefined],
  ['150-200', '按日支付', '150-200', undefined],
])('formats the pay "%s" with the pay cycle "%s"', (jg, jszq, value, unit) =>
  expect(payOf({ jg, jszq })).toEqual(unit === undefined ? { value } : { value, unit }),
)

test('formats the number of workers, distance, description and publication time of a post', () => {
  expect([1, '3', ''].map((xqrs) => formatWorkers({ xqrs }))).toEqual(['个人', '团队3人', ''])
  expect(formatPostDistance('2.5', { isStraightLine: true })).toBe('直线2.5km')
  expect([
    formatPostDistance(''),
    formatPostDistance(0),
    formatPostDistance(0, { isOwnList: true }),
    formatPostDistance('0.0', { isOwnList: true }),
  ]).toEqual(['距离未知', '0km', '距离未知', '0.0km'])
  expect(removeLineBreaks('包吃\\n包住\r\n\t随时开工\\')).toBe('包吃包住随时开工\\')
  expect(['2025-03-05 08:07:00', '2025-03-05'].map(formatPublishTime)).toEqual([
    '3月5日 08:07发布',
    '3月5日发布',
  ])
})
