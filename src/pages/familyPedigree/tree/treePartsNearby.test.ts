import { expect, test } from 'vitest'
import { layoutTree } from './clanTreeLayout'
import {
  containsPart,
  expandPart,
  findClosestCard,
  getItemsInPart,
  getVisiblePart,
} from './treePartsNearby'

test('selects only the cards on the visible part of the drawing, and the card closest to a point', () => {
  const row = Array.from({ length: 100 }, () => ({ name: '', sex: '男', level: '一' }))
  const layout = layoutTree(row)
  const screen = { width: 390, height: 700 }
  const visiblePart = getVisiblePart({ x: -1000, y: 50, scale: 0.8 }, screen, 0.52)
  const cardPositions = getItemsInPart(layout, visiblePart).cards.map(({ x }) => x)
  expect(cardPositions).toEqual([2276, 2464, 2652, 2840, 3028, 3216])
  const largerPart = expandPart(visiblePart, 500)
  expect([containsPart(largerPart, visiblePart), containsPart(visiblePart, largerPart)]).toEqual([
    true,
    false,
  ])
  expect(getItemsInPart(layout, largerPart).cards.length).toBeGreaterThan(cardPositions.length)
  expect(findClosestCard(layout, 2300, 900).x).toBe(2276)
})
