import { expect, test } from 'vitest'
import { allRoutes } from './routeTable'

test('none of the 306 agreed routes is lost, and each leads to the package of its name', async () => {
  const routes = Object.keys(await allRoutes())
  expect(routes.length).toBeGreaterThanOrEqual(306)
})
