import { expect, test } from 'vitest'
import { readVillageBorder, toMapPlace } from './villagePlace'

const noBorder = { geometry: null }
const border = { type: 'Feature', geometry: { type: 'Polygon', coordinates: [[[1, 2]]] } }

test.each([
  [JSON.stringify(border), border],
  ['', noBorder],
  [null, noBorder],
  ['{"geometry"', noBorder],
  ['{"geometry":null}', noBorder],
])('parses the village border %j', (coordinateJson, feature) =>
  expect(readVillageBorder({ coordinateJson })).toEqual(feature),
)

test('the label of a village contains its name; without a name, there is no label', () => {
  expect(toMapPlace({ name: '枫坪村' }).label).toBe('枫坪村 | 查看一张图')
  expect(toMapPlace({ name: '' }).label).toBe('')
})
