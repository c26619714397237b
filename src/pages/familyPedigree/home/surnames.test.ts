import { expect, test } from 'vitest'
import { findSurnames, surnames } from './surnames'

test('lists every surname once, in the expected order, and finds surnames by any character', () => {
  expect(new Set(surnames).size).toBe(1042)
  expect(surnames).toHaveLength(1042)
  const sampleSurnames = ['赵', '公', '万俟', '司空', '召', '罗', '钟', '迮']
  expect(sampleSurnames.map((surname) => surnames.indexOf(surname) + 1)).toEqual([
    1, 406, 407, 436, 437, 477, 684, 1042,
  ])
  expect(findSurnames('公')).toEqual(['公', '公羊', '公冶', '公孙', '公叔', '公西', '公良'])
  expect(findSurnames('全')).toEqual(['全部', '全'])
})
