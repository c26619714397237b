import { expect, test } from 'vitest'
import { fetchedAhead, routeTable } from './routeTable'

test('the table holds 306 routes in their packages', () => {
  const counts = new Map<string | undefined, number>()
  for (const { feature } of routeTable) counts.set(feature, (counts.get(feature) ?? 0) + 1)
  expect(new Set(routeTable.map(({ route }) => route)).size).toBe(306)
  expect([...counts.values()]).toEqual([
    13, 8, 77, 39, 54, 15, 2, 8, 10, 9, 10, 9, 22, 4, 10, 6, 10,
  ])
  expect(routeTable.filter(({ bar }) => bar === 'native')).toHaveLength(30)
  expect(routeTable.filter(({ pullDown }) => pullDown)).toHaveLength(3)
  expect(fetchedAhead).toHaveLength(7)
})
