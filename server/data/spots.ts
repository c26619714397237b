import { getRegionPath, positionOf, type Region, regionsIn, sampleVillage } from './regionsSamples'
import { randomBetween, seededRandom } from './seededRandom'

/** Position of a sample record in WGS-84, and the code of its village. */
export interface Spot {
  jd: number
  wd: number
  regionCode: string
}

/** All villages of the county in which `sampleVillage` lies. */
export const sampleVillages = regionsIn(getRegionPath(sampleVillage.code)[2]).flatMap(regionsIn)

const createSpotNear = (
  [jd = 0, wd = 0]: number[],
  maxOffset: number,
  village: Region,
  index: number,
): Spot => {
  const addJitter = (coordinate: number, axis: string) =>
    Number((coordinate + randomBetween(-maxOffset, maxOffset, axis, index)).toFixed(6))
  return { jd: addJitter(jd, 'east'), wd: addJitter(wd, 'north'), regionCode: village.code }
}

/** Positions of sample records: some near the default centre of maps, and two near each of the `sampleVillages`. */
export const spots: Spot[] = [
  ...Array.from({ length: 14 }, (_, index) =>
    createSpotNear([112.95, 28.2], 0.008, sampleVillage, index),
  ),
  ...[...sampleVillages, ...sampleVillages].map((village, index) =>
    createSpotNear(positionOf(village), 0.02, village, index),
  ),
].sort((a, b) => seededRandom(a.jd) - seededRandom(b.jd))

/** Returns the address of a village, without the province and city, which users know. */
export const addressOf = ({ regionCode }: Spot) =>
  getRegionPath(regionCode)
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

/** Filters for lists of records with a position: maximum distance in km, as "1" or "1公里", and name of a region. */
export const spotFilters = {
  distance: isWithinDistance,
  range: isWithinDistance,
  area: ({ regionCode }: Spot, area: string) =>
    getRegionPath(regionCode).some(({ name }) => name === area),
}
