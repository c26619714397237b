import { between, chance } from './chance'
import { positionOf, type Region, regionPath, regionsIn, sampleVillage } from './regionsSamples'

/** Where a sample record lies: WGS-84, and the village's code. */
export interface Spot {
  jd: number
  wd: number
  regionCode: string
}

export const sampleVillages = regionsIn(regionPath(sampleVillage.code)[2]).flatMap(regionsIn)

const near = ([jd = 0, wd = 0]: number[], reach: number, village: Region, index: number): Spot => {
  const beside = (middle: number, axis: string) =>
    Number((middle + between(-reach, reach, axis, index)).toFixed(6))
  return { jd: beside(jd, 'east'), wd: beside(wd, 'north'), regionCode: village.code }
}

/** Where maps stand at first there is something to see; elsewhere each village has a place or two. */
export const spots: Spot[] = [
  ...Array.from({ length: 14 }, (_, index) => near([112.95, 28.2], 0.008, sampleVillage, index)),
  ...[...sampleVillages, ...sampleVillages].map((village, index) =>
    near(positionOf(village), 0.02, village, index),
  ),
].sort((a, b) => chance(a.jd) - chance(b.jd))

/** From the county down: people know their province. */
export const addressOf = ({ regionCode }: Spot) =>
  regionPath(regionCode)
    .slice(2)
    .map(({ name }) => name)
    .join('')

const isWithin = (spot: Spot, distance: string, { jd, wd }: Record<string, string | undefined>) => {
  if (!jd || !wd) return true
  const east = (spot.jd - Number(jd)) * Math.cos((spot.wd * Math.PI) / 180)
  return Math.hypot(east, spot.wd - Number(wd)) * 111 <= parseFloat(distance)
}

/** What every list of places can be filtered by: kilometres, "1" or "1公里", and a region's name. */
export const spotFilters = {
  distance: isWithin,
  range: isWithin,
  area: ({ regionCode }: Spot, area: string) =>
    regionPath(regionCode).some(({ name }) => name === area),
}
