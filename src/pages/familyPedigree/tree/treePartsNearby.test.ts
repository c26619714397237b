import { expect, test } from 'vitest'
import { layTree } from './clanTreeLayout'
import { closest, holdsPart, nearby, partSeen, widened } from './treePartsNearby'

test('only who is near the screen is drawn', () => {
  const row = Array.from({ length: 100 }, () => ({ name: '', sex: '男', level: '一' }))
  const layout = layTree(row)
  const screen = { width: 390, height: 700 }
  const seen = partSeen({ x: -1000, y: 50, scale: 0.8 }, screen, 0.52)
  const places = nearby(layout, seen).cards.map(({ x }) => x)
  expect(places).toEqual([2276, 2464, 2652, 2840, 3028, 3216])
  const wide = widened(seen, 500)
  expect([holdsPart(wide, seen), holdsPart(seen, wide)]).toEqual([true, false])
  expect(nearby(layout, wide).cards.length).toBeGreaterThan(places.length)
  expect(closest(layout, 2300, 900).x).toBe(2276)
})
