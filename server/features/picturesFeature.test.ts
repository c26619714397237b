import { beforeAll, expect, test } from 'vitest'
import { createPlatform, type Platform } from '../core/platform'
import { addHostedPageRoutes } from './hostedPagesFeature'
import { addPictureRoutes } from './picturesFeature'
import { addTileRoutes } from './tilesFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addPictureRoutes, addTileRoutes, addHostedPageRoutes])
})

test('draws the same photo each time for the same path, and a different one for another path', async () => {
  const [first, again, other] = await Promise.all(
    ['photos/terraces-1.jpg', 'photos/terraces-1.jpg', 'photos/terraces-2.jpg'].map((path) =>
      platform.inject(`/images/${path}`),
    ),
  )
  expect(first!.headers['content-type']).toContain('image/svg+xml')
  expect(first!.body).toBe(again!.body)
  expect(first!.body).not.toBe(other!.body)
})

test('shapes on neighbouring map tiles meet at the common edge', async () => {
  const getWoodsPoints = async (column: number) => {
    const tile = await platform.inject(
      `/tianditu/vec_w/wmts?TILEMATRIX=10&TILEROW=428&TILECOL=${column}`,
    )
    const woods = /<path d="([^"]*)" fill="#CFE5BF"/.exec(tile.body)![1]!
    return woods.match(/[\d.]+ [\d.]+/g)!.map((point) => point.split(' ').map(Number))
  }
  const getEdgeValues = (points: number[][], x: number) => [
    ...new Set(points.filter((point) => point[0] === x).map((point) => point[1])),
  ]
  const [west, east] = [
    getEdgeValues(await getWoodsPoints(833), 256),
    getEdgeValues(await getWoodsPoints(834), 0),
  ]
  expect(west.length).toBeGreaterThan(0)
  expect(west.sort()).toEqual(east.sort())
})

test('a hosted page shows its query with escaped HTML and a shortened token', async () => {
  const page = await platform.inject('/hosted/demo?a=<b>1</b>?token=0123456789abcdef&type=app')
  expect(page.body).toContain('012345…')
  expect(page.body).not.toContain('0123456789')
  expect(page.body).not.toContain('<b>')
})
