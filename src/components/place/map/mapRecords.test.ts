import { expect, test } from 'vitest'
import { settings } from '@/settings'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { readRing, toGcj02, toWgs84 } from './mapRecords'
import { pinsOf } from './places/pinsOf'

test('converts GCJ-02 to WGS-84 and back, and leaves WGS-84 unchanged', () => {
  const gcj02Point = wgs84ToGcj02(112.95, 28.2)
  const [lon, lat] = toWgs84(gcj02Point)
  expect(lon).toBeCloseTo(112.95, 7)
  expect(lat).toBeCloseTo(28.2, 7)
  expect(toGcj02([112.95, 28.2])).toEqual(gcj02Point.map((degrees) => Number(degrees.toFixed(6))))
  expect(toWgs84([112.95, 28.2], true)).toEqual([112.95, 28.2])
})

test.each([
  [
    'a ring',
    '[[1,2],["3","4"],[5,6]]',
    [
      [1, 2],
      [3, 4],
      [5, 6],
    ],
  ],
  ['incomplete JSON', '[[1,2],', undefined],
  ['too few points', '[[1,2],[3,4]]', undefined],
  ['a point without latitude', '[[1,2],[3],[5,6]]', undefined],
  ['an empty text', '', undefined],
])(
  'returns the ring of an outline, or undefined if it is invalid: %s, %j, gives %j',
  (_, text, ring) => expect(readRing(text)).toEqual(ring),
)

const pinOptions = { wgs84: true }

test('creates pins for points with a known position and kind, and highlights the first one', () => {
  const { longitude, latitude } = settings.unknownPlace
  const pins = pinsOf(
    [
      { id: 1, iconName: '学校', iconLocation: [112, ''], wd: '28', sight: '<b>小学</b>' },
      { id: 2, iconName: '民间偏方', jd: 112, wd: 28 },
      { id: 3, iconName: '学校', jd: 112 },
      { id: 4, iconName: '学校', jd: 113, wd: 28 },
      { id: 5, iconName: '学校', jd: longitude, wd: latitude },
    ],
    pinOptions,
  )
  expect(pins.map(({ point, style }) => [point, style])).toEqual([
    [[112, 28], 'chosen'],
    [[113, 28], 'plain'],
  ])
})

test('raises the pin whose card is shown; its id may be a string or a number', () => {
  const points = ['7', '8'].map((id) => ({ id, iconName: '学校', jd: 112, wd: 28 }))
  const raised = (shownId: number) =>
    pinsOf(points, { ...pinOptions, shownId }).map((pin) => pin.raised)
  expect(raised(8)).toEqual([false, true])
  expect(raised(9)).toEqual([false, false])
})
