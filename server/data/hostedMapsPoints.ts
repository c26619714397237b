import { positionOf, regionPath, regionsIn, sampleVillage } from './regionsSamples'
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
  /** 1 once the soil was surveyed. */
  isChecked: 0 | 1
}

const pointsPerVillage = 5

/** The points of the sample town. The map shows all changes to this list. */
export const samplePoints: SamplePoint[] = regionsIn(regionPath(sampleVillage.code)[3]).flatMap(
  (village, place) =>
    Array.from({ length: pointsPerVillage }, (_, index) => {
      const id = String(1920000000000000000n + BigInt(place * pointsPerVillage + index))
      // Maps open at this position, so it needs some points.
      const middle = village === sampleVillage ? [112.95, 28.2] : positionOf(village)
      const addJitter = (axis: 0 | 1) =>
        Number((middle[axis]! + randomBetween(-0.005, 0.005, axis, id)).toFixed(6))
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
