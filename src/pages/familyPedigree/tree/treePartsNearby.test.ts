import { expect, test } from 'vitest'
import { layoutTree } from './clanTreeLayout'
import {
  containsPart,
  expandPart,
  findClosestCard,
  getItemsInPart,
  getVisiblePart,
} from './treePartsNearby'

test('draws only the cards near the screen', () => {
  const row = Array.from({ length: 100 }, () => ({ name: '', sex: '男', level: '一' }))
  const layout = layoutTree(row)
  const screen = { width: 390, height: 700 }
  const seen = getVisiblePart({ x: -1000, y: 50, scale: 0.8 }, screen, 0.52)
  const places = getItemsInPart(layout, seen).cards.map(({ x }) => x)
  expect(places).toEqual([2276, 2464, 2652, 2840, 3028, 3216])
  const wide = expandPart(seen, 500)
  expect([containsPart(wide, seen), containsPart(seen, wide)]).toEqual([true, false])
  expect(getItemsInPart(layout, wide).cards.length).toBeGreaterThan(places.length)
  expect(findClosestCard(layout, 2300, 900).x).toBe(2276)
})
