import type { FastifyRequest } from 'fastify'
import { loggedIn, type Platform, textsOf } from '../core/platform'
import { ok } from '../core/reply'
import { aroundDevice, entities, type SampleEntity } from '../data/entities'
import { outlineOf } from '../data/regionsSamples'
import { bySpecialSort, collections, isApproved, isOfKind, snapshots } from '../data/snapshots'
import { sampleVillages } from '../data/spots'

const entityMark = (entity: SampleEntity) => ({
  ...entity,
  sight: entity.jyztmc,
  iconName: '经营主体',
  xz: entity.jyztlx,
  url: entity.image,
  address: entity.addr,
})

type Corner = [number, number]
interface View {
  pageSize?: number
  /** North-west and south-east corner. */
  range?: [Corner, Corner] | []
}

/** Returns the rows inside the map's view, at most `pageSize` of them. */
function inView<Row extends { jd: number; wd: number }>(
  rows: Row[],
  { range, pageSize = 20 }: View,
) {
  const [[west, north], [east, south]] = range?.length
    ? range
    : [
        [-180, 90],
        [180, -90],
      ]
  const found = rows.filter(({ jd, wd }) => jd >= west && jd <= east && wd <= north && wd >= south)
  return ok({ rows: found.slice(0, pageSize), total: found.length })
}

const all = <Row>(rows: Row[]) => ok({ rows, total: rows.length })

/** Serves the map markers. The samples are spread over the villages of one county. */
export function mapMarks(platform: Platform) {
  platform.post('/brenu/api/tClapInfo/selectByNameIconNoLogin', ({ body }) => {
    const view = body as View & Partial<Record<string, string>>
    const { name, currentLevel, nextLevel, specialSort } = view
    const found = snapshots.filter(
      (row) =>
        isApproved(row) &&
        (!name || row.name.includes(name)) &&
        (!currentLevel || row.clapType === currentLevel) &&
        (!nextLevel || isOfKind(row, nextLevel)),
    )
    return inView(
      found.sort((a, b) => bySpecialSort(a, b, specialSort)),
      view,
    )
  })

  const own = (request: FastifyRequest) => {
    const { userId } = loggedIn(request)
    return snapshots.filter((row) => row.userId === userId)
  }
  platform.post('/brenu/api/tClapInfo/selectByNameIcon', (request) => all(own(request)))
  platform.post('/brenu/api/tClapInfo/selectByCollectIcon', (request) => {
    const { userId } = loggedIn(request)
    return all(snapshots.filter((row) => collections.has(userId, row)))
  })

  const outlines = sampleVillages.map((village) => ({
    id: village.code,
    rangeArray: JSON.stringify(outlineOf(village)),
  }))
  platform.get('/brenu/api/tClapInfo/getAllRangeArray', () => ok(outlines))
  platform.get('/brenu/api/tClapInfo/getMyAllRangeArray', (request) => {
    const { district } = loggedIn(request)
    return ok(outlines.filter(({ id }) => id === district))
  })

  platform.post('/portal/api/mh/tJyglJyzt/getBusinessMapIcon', ({ body }) => {
    const view = body as View & { xz?: string; sort?: string }
    const found = entities.filter(({ jyztlx }) => !view.xz || jyztlx === view.xz).map(entityMark)
    return inView(view.sort ? found.sort((a, b) => b.viewNum - a.viewNum) : found, view)
  })

  const nearby = (request: FastifyRequest) =>
    entities.filter((row) => aroundDevice.distance(row, '10', textsOf(request)))
  platform.get('/portal/api/mh/tJyglJyzt/nearbyBusinessMapIcon', (request) =>
    all(nearby(request).map(entityMark)),
  )
  platform.get('/portal/api/mh/tJyglJyzt/getNearbyBusinessNum', (request) =>
    ok(nearby(request).length),
  )
}
