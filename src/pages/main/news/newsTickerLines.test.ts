/*
 * Steps through successive pairs. With five articles, [2, 3] leads to [4, 0], where the wrap falls
 * inside the pair, and then to [1, 2].
 */
import { expect, test } from 'vitest'
import { getNextLines, type LinePair } from './newsTickerLines'

test.each<[count: number, pairs: LinePair[]]>([
  [
    5,
    [
      [2, 3],
      [4, 0],
      [1, 2],
    ],
  ],
  [
    2,
    [
      [0, 1],
      [0, 1],
    ],
  ],
  [
    1,
    [
      [0, 0],
      [0, 0],
    ],
  ],
])('with %i article(s), fills both lines and starts again after the last one', (count, pairs) => {
  let visiblePair: LinePair = [0, 1]
  for (const expectedPair of pairs)
    expect((visiblePair = getNextLines(visiblePair, count))).toEqual(expectedPair)
})
