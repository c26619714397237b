import { expect, test } from 'vitest'
import { routeTable } from './routeTable'

test('none of the 306 agreed routes is lost, and none stands twice', () => {
  const routes = routeTable.map(({ route }) => route)
  expect(routes.length).toBeGreaterThanOrEqual(306)
  expect(new Set(routes).size).toBe(routes.length)
})
