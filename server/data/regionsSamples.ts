import {
  type Box,
  centreOf,
  distanceToBox,
  lonLatToPlane,
  type Position,
  ringOf,
  splitBox,
} from './regionsLand'
import { createRegionName } from './regionsNames'
import { randomBetween } from './seededRandom'

export type { Position } from './regionsLand'

export interface Region {
  /** 14 digits, padded with zeros at the end. */
  code: string
  /** 12-digit code, as in the records of the crop check. */
  zzhcCode: string
  id: string
  name: string
  /** Names of all regions from the province to this one. */
  fullname: string
  /** 1 province, 2 city, 3 county, 4 town, 5 village. */
  level: number
}

/** Number of significant digits in a code, by level. */
const digitsByLevel = [0, 2, 4, 6, 9, 12]

const provinces: { code: string; name: string; box: Box }[] = [
  { code: '36', name: '漪川省', box: [5.2, 0, 8.6, 4.2] },
  { code: '41', name: '朗原省', box: [-1, 4.2, 2.4, 7] },
  { code: '42', name: '澄泽省', box: [2.4, 4.2, 6.2, 7] },
  { code: '43', name: '云禾省', box: [0, 0, 5.2, 4.2] },
  { code: '44', name: '榕汀省', box: [2.6, -3, 6.4, 0] },
  { code: '45', name: '霁岭省', box: [-1, -3, 2.6, 0] },
  { code: '52', name: '黛麓省', box: [-3.6, 0, 0, 4.2] },
]

export const homeProvinceCode = '43000000000000'

const padCode = (prefix: string) => prefix.padEnd(14, '0')

const boxesByCode = new Map<string, Box>()
const subregionsByCode = new Map<string, Region[]>()

function createRegion(prefix: string, name: string, parent: Region | undefined, box: Box): Region {
  const code = padCode(prefix)
  boxesByCode.set(code, box)
  return {
    code,
    zzhcCode: code.slice(0, 12),
    id: `16900${code}`,
    name,
    fullname: (parent?.fullname ?? '') + name,
    level: (parent?.level ?? 0) + 1,
  }
}

function getChildCount({ code, level }: Region): number {
  if (level === 1) return code === homeProvinceCode ? 10 : 5
  return Math.floor(randomBetween(level === 2 ? 5 : 6, level === 2 ? 9 : 11, 'count', code))
}

function createChildren(parent: Region): Region[] {
  if (parent.level === 5) return []
  const level = parent.level + 1
  const prefix = parent.code.slice(0, digitsByLevel[parent.level])
  return splitBox(boxesByCode.get(parent.code)!, getChildCount(parent), parent.code).map(
    (box, index) => {
      const number = String(index + 1).padStart(digitsByLevel[level]! - prefix.length, '0')
      return createRegion(prefix + number, createRegionName(level, parent.code, index), parent, box)
    },
  )
}

const topRegions = provinces.map(({ code, name, box }) => createRegion(code, name, undefined, box))

/** Returns the regions of the next level; without a parent, the provinces. */
export function regionsIn(parent?: Region): Region[] {
  if (!parent) return topRegions
  let subregions = subregionsByCode.get(parent.code)
  if (!subregions) subregionsByCode.set(parent.code, (subregions = createChildren(parent)))
  return subregions
}

const pathsByCode = new Map<string, Region[]>()

/** Returns the regions from the province to the one with this code; an empty list if the code is unknown. */
export function getRegionPath(code: string) {
  let path = pathsByCode.get(code)
  if (!path) pathsByCode.set(code, (path = findPath(code)))
  return path
}

function findPath(code: string): Region[] {
  const fullCode = padCode(code)
  const path: Region[] = []
  while (path.at(-1)?.code !== fullCode) {
    const next = regionsIn(path.at(-1)).find(
      (region) => padCode(fullCode.slice(0, digitsByLevel[region.level])) === region.code,
    )
    if (!next) return []
    path.push(next)
  }
  return path
}

export const regionByCode = (code: string) => getRegionPath(code).at(-1)

/** Whether a region lies within another one or is the same. */
export const isWithinRegion = (code: string, outerCode: string) =>
  getRegionPath(code).some((region) => region.code === padCode(outerCode))

export const positionOf = ({ code }: Region): Position => centreOf(boxesByCode.get(code)!)

export const outlineOf = ({ code }: Region): Position[] => ringOf(boxesByCode.get(code)!)

/** Returns the regions that contain a position, from province to village. Outside all regions, the nearest ones. */
export function regionsAt(position: Position): Region[] {
  const point = lonLatToPlane(position)
  const path: Region[] = []
  const distance = ({ code }: Region) => distanceToBox(point, boxesByCode.get(code)!)
  while (path.length < 5) {
    path.push(regionsIn(path.at(-1)).reduce((a, b) => (distance(b) < distance(a) ? b : a)))
  }
  return path
}

/** Returns the regions of one level that lie in a rectangle of the map or close to it. */
export function regionsWithin([west, south, east, north]: Box, level: number): Region[] {
  const corners = [west, (west + east) / 2, east].flatMap((longitude) =>
    [south, (south + north) / 2, north].map((latitude) => lonLatToPlane([longitude, latitude])),
  )
  const xs = corners.map(([x]) => x)
  const ys = corners.map(([, y]) => y)
  const overlapsBox = ({ code }: Region) => {
    const box = boxesByCode.get(code)!
    return (
      box[0] <= Math.max(...xs) &&
      box[2] >= Math.min(...xs) &&
      box[1] <= Math.max(...ys) &&
      box[3] >= Math.min(...ys)
    )
  }
  let regions = topRegions.filter(overlapsBox)
  for (let depth = 1; depth < level; depth++)
    regions = regions.flatMap(regionsIn).filter(overlapsBox)
  return regions
}

/** Yields the start regions and all regions below them, level by level. */
export function* allRegions(startRegions: Region[] = topRegions): Generator<Region> {
  for (let level = startRegions; level.length; level = level.flatMap(regionsIn)) yield* level
}

/**
 * Returns the region of an address, found level by level. Without a province, the search starts at the first region
 * whose name occurs in the text.
 */
export function regionOfAddress(address: string): Region | undefined {
  const findByName = (regions: Region[], text: string) =>
    regions.find(({ name }) => text.includes(name))
  let matchedRegion = findByName(topRegions, address)
  if (!matchedRegion) {
    const homeProvince = regionByCode(homeProvinceCode)!
    for (const region of allRegions([
      homeProvince,
      ...topRegions.filter(({ code }) => code !== homeProvince.code),
    ])) {
      if (!address.includes(region.name)) continue
      matchedRegion = region
      break
    }
  }
  while (matchedRegion) {
    const rest = address.slice(address.indexOf(matchedRegion.name) + matchedRegion.name.length)
    const next = findByName(regionsIn(matchedRegion), rest)
    if (!next) break
    matchedRegion = next
  }
  return matchedRegion
}

const codesByAddress = new Map<string, string>()
/** Returns the region code of an address. Cached, because lists look it up for all their records each time. */
export function regionCodeOf(address: string) {
  const code = codesByAddress.get(address) ?? regionOfAddress(address)?.code ?? ''
  codesByAddress.set(address, code)
  return code
}

/** Village at the default centre of maps. Many sample records lie in it or near it. */
export const sampleVillage = regionsAt([112.95, 28.2]).at(-1)!
