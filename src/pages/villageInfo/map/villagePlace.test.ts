import { expect, test } from 'vitest'
import { villageBorder, villagePlace } from './villagePlace'

const none = { geometry: null }
const border = { type: 'Feature', geometry: { type: 'Polygon', coordinates: [[[1, 2]]] } }

test.each([
  [JSON.stringify(border), border],
  ['', none],
  [null, none],
  ['{"geometry"', none],
  ['{"geometry":null}', none],
])('parses the village border %j', (coordinateJson, feature) =>
  expect(villageBorder({ coordinateJson })).toEqual(feature),
)

test('only a village with a name has a label', () => {
  expect(villagePlace({ name: '枫坪村' }).label).toBe('枫坪村 | 查看一张图')
  expect(villagePlace({ name: '' }).label).toBe('')
})
