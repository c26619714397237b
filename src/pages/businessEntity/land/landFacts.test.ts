import { expect, test } from 'vitest'
import { natureText, regionsOfLand, yesNoText } from './landFacts'

test.each([
  ['149', '承包地'],
  [147, '集体资源资产'],
  ['四荒地', '四荒地'],
  ['151', ''],
  [undefined, ''],
])('shows the land type %s as "%s"', (kept, text) => expect(natureText(kept)).toBe(text))

test.each([
  [1, '是'],
  ['1', '是'],
  [0, '否'],
  ['0', '否'],
  [null, ''],
  ['', ''],
])('shows %s as "%s"', (kept, text) => expect(yesNoText(kept)).toBe(text))

test('converts the boundary of a drawn plot to map coordinates, and keeps that of entered land', () => {
  const ring = [
    [113, 28],
    [113.01, 28],
    [113.01, 28.01],
  ]
  const kjwz = JSON.stringify({
    features: [{ geometry: { type: 'Polygon', coordinates: [ring] } }],
  })
  const land = { id: '1', jyztid: '2', zymc: '大田', scmjm: 3 }
  const bordersOf = (border: object) =>
    regionsOfLand({ ...land, ...border }).map(
      ({ rangeList }) => JSON.parse(rangeList) as number[][],
    )

  for (const rangeArray of [ring, JSON.stringify(ring)])
    expect(bordersOf({ rangeArray, kjwz: '' })).toEqual([ring])
  const [[corner] = []] = bordersOf({ rangeArray: [], kjwz })
  // Maps use GCJ-02, which differs from the drawing's WGS-84 by about 500 m.
  expect(corner?.[0]).toBeCloseTo(113.0055, 3)
  expect(bordersOf({ rangeArray: null, kjwz: null })).toEqual([])
})
