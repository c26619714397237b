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
])('rotates %i news titles in pairs', (count, pairs) => {
  let shown: LinePair = [0, 1]
  for (const next of pairs) expect((shown = getNextLines(shown, count))).toEqual(next)
})
