import { expect, test } from 'vitest'
import { getYesNoLabel } from '../register/registerChoices'
import { getLandOutlines, getNatureLabel } from './landFacts'

test.each([
  ['149', '承包地'],
  [147, '集体资源资产'],
  ['四荒地', '四荒地'],
  ['151', ''],
  [undefined, ''],
])('shows the nature of land whose `zyxz` is %s as "%s"', (storedNature, text) =>
  expect(getNatureLabel(storedNature)).toBe(text),
)

test.each([
  [1, '是'],
  ['1', '是'],
  [0, '否'],
  ['0', '否'],
  [null, ''],
  ['', ''],
])('shows the yes/no code %j as "%s"', (code, text) => expect(getYesNoLabel(code)).toBe(text))

test('converts the drawn outline of a plot to GCJ-02, and keeps an entered outline unchanged', () => {
  const ring = [
    [113, 28],
    [113.01, 28],
    [113.01, 28.01],
  ]
  const kjwz = JSON.stringify({
    features: [{ geometry: { type: 'Polygon', coordinates: [ring] } }],
  })
  const land = { id: '1', jyztid: '2', zymc: '大田', scmjm: 3 }
  const getOutlines = (outlineFields: object) =>
    getLandOutlines({ ...land, ...outlineFields }).map(
      ({ rangeList }) => JSON.parse(rangeList) as number[][],
    )

  for (const rangeArray of [ring, JSON.stringify(ring)])
    expect(getOutlines({ rangeArray, kjwz: '' })).toEqual([ring])
  const [[corner] = []] = getOutlines({ rangeArray: [], kjwz })
  // At this place, GCJ-02 differs from the drawing's WGS-84 by about 500 m.
  expect(corner?.[0]).toBeCloseTo(113.0055, 3)
  expect(getOutlines({ rangeArray: null, kjwz: null })).toEqual([])
})
