import {
  type Box,
  centreOf,
  distanceToBox,
  type Position,
  ringOf,
  splitBox,
  toPlane,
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

export const startProvince = '43000000000000'

const padCode = (prefix: string) => prefix.padEnd(14, '0')

const boxes = new Map<string, Box>()
const children = new Map<string, Region[]>()

function createRegion(prefix: string, name: string, parent: Region | undefined, box: Box): Region {
  const code = padCode(prefix)
  boxes.set(code, box)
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
  if (level === 1) return code === startProvince ? 10 : 5
  return Math.floor(randomBetween(level === 2 ? 5 : 6, level === 2 ? 9 : 11, 'count', code))
}

function createChildren(parent: Region): Region[] {
  if (parent.level === 5) return []
  const level = parent.level + 1
  const prefix = parent.code.slice(0, digitsByLevel[parent.level])
  return splitBox(boxes.get(parent.code)!, getChildCount(parent), parent.code).map((box, index) => {
    const number = String(index + 1).padStart(digitsByLevel[level]! - prefix.length, '0')
    return createRegion(prefix + number, createRegionName(level, parent.code, index), parent, box)
  })
}

const topRegions = provinces.map(({ code, name, box }) => createRegion(code, name, undefined, box))

/** Returns the regions of the next level; without a parent, the provinces. */
export function regionsIn(parent?: Region): Region[] {
  if (!parent) return topRegions
  let found = children.get(parent.code)
  if (!found) children.set(parent.code, (found = createChildren(parent)))
  return found
}

const paths = new Map<string, Region[]>()

/** Returns the regions from the province to the one with this code; an empty list if the code is unknown. */
export function regionPath(code: string) {
  let path = paths.get(code)
  if (!path) paths.set(code, (path = findPath(code)))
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

export const regionByCode = (code: string) => regionPath(code).at(-1)

/** Whether a region is the wanted one or lies in it; a filter for lists. */
export const isWithinRegion = (code: string, wanted: string) =>
  regionPath(code).some((region) => region.code === padCode(wanted))

export const positionOf = ({ code }: Region): Position => centreOf(boxes.get(code)!)

export const outlineOf = ({ code }: Region): Position[] => ringOf(boxes.get(code)!)

/** Returns the regions that contain a point, from province to village. Outside the map, these are the nearest ones. */
export function regionsAt(position: Position): Region[] {
  const point = toPlane(position)
  const path: Region[] = []
  const distance = ({ code }: Region) => distanceToBox(point, boxes.get(code)!)
  while (path.length < 5) {
    path.push(regionsIn(path.at(-1)).reduce((a, b) => (distance(b) < distance(a) ? b : a)))
  }
  return path
}

/** Returns the regions of one level that lie in a rectangle of the map or touch it. */
export function regionsWithin([west, south, east, north]: Box, level: number): Region[] {
  const corners = [west, (west + east) / 2, east].flatMap((longitude) =>
    [south, (south + north) / 2, north].map((latitude) => toPlane([longitude, latitude])),
  )
  const xs = corners.map(([x]) => x)
  const ys = corners.map(([, y]) => y)
  const touches = ({ code }: Region) => {
    const box = boxes.get(code)!
    return (
      box[0] <= Math.max(...xs) &&
      box[2] >= Math.min(...xs) &&
      box[1] <= Math.max(...ys) &&
      box[3] >= Math.min(...ys)
    )
  }
  let found = topRegions.filter(touches)
  for (let depth = 1; depth < level; depth++) found = found.flatMap(regionsIn).filter(touches)
  return found
}

/** Yields the given regions and all below them, level by level. */
export function* allRegions(from: Region[] = topRegions): Generator<Region> {
  for (let level = from; level.length; level = level.flatMap(regionsIn)) yield* level
}

/**
 * Returns the region of an address, found level by level. Without a province, the search starts at the first region
 * whose name occurs in the text.
 */
export function regionOfAddress(address: string): Region | undefined {
  const findByName = (regions: Region[], text: string) =>
    regions.find(({ name }) => text.includes(name))
  let found = findByName(topRegions, address)
  if (!found) {
    const homeProvince = regionByCode(startProvince)!
    for (const region of allRegions([
      homeProvince,
      ...topRegions.filter(({ code }) => code !== homeProvince.code),
    ])) {
      if (!address.includes(region.name)) continue
      found = region
      break
    }
  }
  while (found) {
    const rest = address.slice(address.indexOf(found.name) + found.name.length)
    const next = findByName(regionsIn(found), rest)
    if (!next) break
    found = next
  }
  return found
}

const codes = new Map<string, string>()
/** Returns the region code of an address. Cached, because lists look it up for all their records each time. */
export function regionCodeOf(address: string) {
  const code = codes.get(address) ?? regionOfAddress(address)?.code ?? ''
  codes.set(address, code)
  return code
}

/** A village in the first city, for sample records that need one. */
export const sampleVillage = regionsAt([112.95, 28.2]).at(-1)!
