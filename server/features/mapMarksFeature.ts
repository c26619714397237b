import type { FastifyRequest } from 'fastify'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok } from '../core/reply'
import { entities, entityFilters, type SampleEntity } from '../data/entities'
import { outlineOf } from '../data/regionsSamples'
import { compareSnapshots, favourites, isApproved, isOfKind, snapshots } from '../data/snapshots'
import { sampleVillages } from '../data/spots'

const toEntityMarker = (entity: SampleEntity) => ({
  ...entity,
  sight: entity.jyztmc,
  iconName: '经营主体',
  xz: entity.jyztlx,
  url: entity.image,
  address: entity.addr,
})

type Corner = [number, number]
interface MapQuery {
  pageSize?: number
  /** North-west and south-east corner. */
  range?: [Corner, Corner] | []
}

/** Returns the rows inside the map's view, at most `pageSize` of them. */
function replyWithRowsInView<Row extends { jd: number; wd: number }>(
  rows: Row[],
  { range, pageSize = 20 }: MapQuery,
) {
  const [[west, north], [east, south]] = range?.length
    ? range
    : [
        [-180, 90],
        [180, -90],
      ]
  const rowsInView = rows.filter(
    ({ jd, wd }) => jd >= west && jd <= east && wd <= north && wd >= south,
  )
  return ok({ rows: rowsInView.slice(0, pageSize), total: rowsInView.length })
}

const replyWithAllRows = <Row>(rows: Row[]) => ok({ rows, total: rows.length })

/** Serves the map markers of snapshots and business entities, and the outlines of villages. */
export function addMapMarkerRoutes(platform: Platform) {
  platform.post('/brenu/api/tClapInfo/selectByNameIconNoLogin', ({ body }) => {
    const mapQuery = body as MapQuery & Partial<Record<string, string>>
    const { name, currentLevel, nextLevel, specialSort } = mapQuery
    const matchingSnapshots = snapshots.filter(
      (row) =>
        isApproved(row) &&
        (!name || row.name.includes(name)) &&
        (!currentLevel || row.clapType === currentLevel) &&
        (!nextLevel || isOfKind(row, nextLevel)),
    )
    return replyWithRowsInView(
      matchingSnapshots.sort((a, b) => compareSnapshots(a, b, specialSort)),
      mapQuery,
    )
  })

  const listOwnSnapshots = (request: FastifyRequest) => {
    const { userId } = requireUser(request)
    return snapshots.filter((row) => row.userId === userId)
  }
  platform.post('/brenu/api/tClapInfo/selectByNameIcon', (request) =>
    replyWithAllRows(listOwnSnapshots(request)),
  )
  platform.post('/brenu/api/tClapInfo/selectByCollectIcon', (request) => {
    const { userId } = requireUser(request)
    return replyWithAllRows(snapshots.filter((row) => favourites.has(userId, row)))
  })

  const outlines = sampleVillages.map((village) => ({
    id: village.code,
    rangeArray: JSON.stringify(outlineOf(village)),
  }))
  platform.get('/brenu/api/tClapInfo/getAllRangeArray', () => ok(outlines))
  platform.get('/brenu/api/tClapInfo/getMyAllRangeArray', (request) => {
    const { district } = requireUser(request)
    return ok(outlines.filter(({ id }) => id === district))
  })

  platform.post('/portal/api/mh/tJyglJyzt/getBusinessMapIcon', ({ body }) => {
    const mapQuery = body as MapQuery & { xz?: string; sort?: string }
    const matchingEntities = entities
      .filter(({ jyztlx }) => !mapQuery.xz || jyztlx === mapQuery.xz)
      .map(toEntityMarker)
    return replyWithRowsInView(
      mapQuery.sort ? matchingEntities.sort((a, b) => b.viewNum - a.viewNum) : matchingEntities,
      mapQuery,
    )
  })

  platform.get('/portal/api/mh/tJyglJyzt/nearbyBusinessMapIcon', (request) =>
    replyWithAllRows(
      entities
        .filter((row) => entityFilters.distance(row, '10', readParams(request)))
        .map(toEntityMarker),
    ),
  )
}
