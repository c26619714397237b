import { getRegionPath, positionOf, regionsIn, sampleVillage } from './regionsSamples'
import { randomBetween, seededRandom } from './seededRandom'

/** A sample point of the soil census. */
export interface SamplePoint {
  id: string
  pointName: string
  /** Longitude and latitude, WGS-84. */
  jd: number
  wd: number
  /** The village's code. */
  regionCode: string
  /** 1 if the point has been surveyed. */
  isChecked: 0 | 1
}

const pointsPerVillage = 5

/** All points of the town in which `sampleVillage` lies. The hosted map shows changes to this list. */
export const samplePoints: SamplePoint[] = regionsIn(getRegionPath(sampleVillage.code)[3]).flatMap(
  (village, villageIndex) =>
    Array.from({ length: pointsPerVillage }, (_, index) => {
      const id = String(1920000000000000000n + BigInt(villageIndex * pointsPerVillage + index))
      // Maps open at this position, so it needs some points.
      const centre = village === sampleVillage ? [112.95, 28.2] : positionOf(village)
      const addJitter = (axis: 0 | 1) =>
        Number((centre[axis]! + randomBetween(-0.005, 0.005, axis, id)).toFixed(6))
      return {
        id,
        pointName: `${village.name}${index + 1}号`,
        jd: addJitter(0),
        wd: addJitter(1),
        regionCode: village.code,
        isChecked: seededRandom('surveyed', id) < 0.4 ? 1 : 0,
      }
    }),
)
