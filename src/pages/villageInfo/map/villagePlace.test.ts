import { expect, test } from 'vitest'
import { readLocation } from '../mapRecords/villagePlaceLink'
import { supplyClassText } from '../supplyDemand/supplyClassText'
import { villageBorder, villagePlace } from './villagePlace'

const none = { geometry: null }
const border = { type: 'Feature', geometry: { type: 'Polygon', coordinates: [[[1, 2]]] } }

test.each([
  [JSON.stringify(border), border],
  ['', none],
  [null, none],
  ['{"geometry"', none],
  ['{"geometry":null}', none],
])('the border in %j', (coordinateJson, feature) =>
  expect(villageBorder({ coordinateJson })).toEqual(feature),
)

test('only a village with a name has a label', () => {
  expect(villagePlace({ name: '枫坪村' }).label).toBe('枫坪村 | 查看一张图')
  expect(villagePlace({ name: '' }).label).toBe('')
})

test.each([
  ['[28.2,112.9]', [112.9, 28.2]],
  ['["28.2","112.9"]', [112.9, 28.2]],
  ['[28.2]', undefined],
  ['28.2,', undefined],
  [undefined, undefined],
])('the place in %j', (text, point) => expect(readLocation(text)).toEqual(point))

test.each([
  ['{"firstLabel":"农产品","secondLabel":"蔬菜"}', '农产品/蔬菜'],
  ['{"firstLabel":"农产品"}', '农产品'],
  ['', ''],
  ['{"first', ''],
])('the class in %j', (text, shown) => expect(supplyClassText(text)).toBe(shown))
