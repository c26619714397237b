import type { FastifyRequest } from 'fastify'
import type { Platform } from '../core/platform'
import { ok } from '../core/reply'
import { initialOf } from '../data/regionsNames'
import {
  allRegions,
  getRegionPath,
  homeProvinceCode,
  outlineOf,
  type Region,
  regionByCode,
  regionOfAddress,
  regionsAt,
  regionsIn,
} from '../data/regionsSamples'

const readQueryParam = (request: FastifyRequest, key: string) =>
  (request.query as Record<string, string | undefined>)[key] ?? ''

export function addRegionRoutes(platform: Platform) {
  platform.get('/base/api/sysRegion/getNextByCode', (request) => {
    const code = readQueryParam(request, 'code')
    const parent = regionByCode(code)
    return ok(code && !parent ? [] : regionsIn(parent))
  })

  platform.get('/base/api/sysRegion/getDetail', (request) =>
    ok(regionByCode(readQueryParam(request, 'code'))),
  )

  platform.get('/base/api/sysRegion/getChildTreeByCode', (request) => {
    const path = getRegionPath(readQueryParam(request, 'code'))
    return ok({ data: path.slice(-1), codeList: path.slice(0, -1).map(({ code }) => code) })
  })

  // The reply is only the code, as a JSON string: bare digits would be parsed as a number.
  platform.get('/base/api/sysRegion/getCodeByAddr', (request, reply) => {
    const region = regionOfAddress(readQueryParam(request, 'address'))
    return reply.type('application/json').send(JSON.stringify(region?.code ?? ''))
  })

  platform.get('/base/api/sysRegion/getAreaObjByCodeList', (request) =>
    Object.fromEntries(
      readQueryParam(request, 'codeList')
        .split(',')
        .map((code) => [code, toNameFields(getRegionPath(code))]),
    ),
  )

  platform.get('/base/api/sysRegion/getByLevel', (request) =>
    ok(createRegionTree(Number(readQueryParam(request, 'level')) || 1)),
  )

  platform.get('/base/api/sysRegion/getAllTreeList', (request) => {
    const name = readQueryParam(request, 'name').trim()
    return ok(name ? [...allRegions()].filter((region) => region.name.includes(name)) : [])
  })

  const province = regionByCode(homeProvinceCode)!
  const cities = regionsIn(province)
  platform.get('/portal/api/mh/commonDict/selectXZQHS', () => ok(groupByInitial(cities)))
  platform.get('/portal/api/mh/commonDict/selectCqXzqhList', () =>
    ok(groupByInitial([...cities, ...cities.flatMap(regionsIn)])),
  )

  platform.get('/geoserver/*', (request) => findVillageFeatures(readQueryParam(request, 'BBOX')))
}

const levelFields = ['province', 'city', 'country', 'town', 'village']

const toNameFields = (path: Region[]) =>
  Object.fromEntries(
    path.flatMap(({ level, name, code }): [string, string][] => [
      [levelFields[level - 1]!, name],
      [`${levelFields[level - 1]}Code`, code],
    ]),
  )

const createRegionTree = (maxLevel: number, parent?: Region): object[] =>
  regionsIn(parent).map((region) => ({
    ...region,
    children: region.level < maxLevel ? createRegionTree(maxLevel, region) : [],
  }))

function groupByInitial(list: Region[]) {
  const initials = [...new Set(list.map(({ name }) => initialOf(name)))].sort()
  return initials.map((initial) => ({
    initial,
    list: list.filter(({ name }) => initialOf(name) === initial),
  }))
}

/** Returns the village at the centre of a bounding box, in the format of the map server's GetFeature. */
function findVillageFeatures(boundingBox: string) {
  const [west, south, east, north] = boundingBox.split(',').map(Number)
  const point = [(west! + east!) / 2, (south! + north!) / 2] as [number, number]
  const village = point.every(Number.isFinite) ? regionsAt(point).at(-1)! : undefined
  return {
    type: 'FeatureCollection',
    features: village
      ? [
          {
            type: 'Feature',
            id: `T_XZQ12.${village.zzhcCode}`,
            geometry: { type: 'MultiPolygon', coordinates: [[outlineOf(village)]] },
            geometry_name: 'geom',
            properties: { XZQDM: village.zzhcCode, XZQMC: village.name },
          },
        ]
      : [],
  }
}
