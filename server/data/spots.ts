import { positionOf, type Region, regionPath, regionsIn, sampleVillage } from './regionsSamples'
import { randomBetween, seededRandom } from './seededRandom'

/** Position of a sample record in WGS-84, and the code of its village. */
export interface Spot {
  jd: number
  wd: number
  regionCode: string
}

export const sampleVillages = regionsIn(regionPath(sampleVillage.code)[2]).flatMap(regionsIn)

const createSpotNear = (
  [jd = 0, wd = 0]: number[],
  reach: number,
  village: Region,
  index: number,
): Spot => {
  const addJitter = (middle: number, axis: string) =>
    Number((middle + randomBetween(-reach, reach, axis, index)).toFixed(6))
  return { jd: addJitter(jd, 'east'), wd: addJitter(wd, 'north'), regionCode: village.code }
}

/** Positions of sample records: some where maps open, and two near each village. */
export const spots: Spot[] = [
  ...Array.from({ length: 14 }, (_, index) =>
    createSpotNear([112.95, 28.2], 0.008, sampleVillage, index),
  ),
  ...[...sampleVillages, ...sampleVillages].map((village, index) =>
    createSpotNear(positionOf(village), 0.02, village, index),
  ),
].sort((a, b) => seededRandom(a.jd) - seededRandom(b.jd))

/** Returns an address beginning with the county, because users know their province. */
export const addressOf = ({ regionCode }: Spot) =>
  regionPath(regionCode)
    .slice(2)
    .map(({ name }) => name)
    .join('')

const isWithinDistance = (
  spot: Spot,
  distance: string,
  { jd, wd }: Record<string, string | undefined>,
) => {
  if (!jd || !wd) return true
  const east = (spot.jd - Number(jd)) * Math.cos((spot.wd * Math.PI) / 180)
  return Math.hypot(east, spot.wd - Number(wd)) * 111 <= parseFloat(distance)
}

/** Filters for all lists of places: distance in kilometres, as "1" or "1公里", and name of a region. */
export const spotFilters = {
  distance: isWithinDistance,
  range: isWithinDistance,
  area: ({ regionCode }: Spot, area: string) =>
    regionPath(regionCode).some(({ name }) => name === area),
}
