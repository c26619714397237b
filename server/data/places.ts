import { getRegionPath, type Position, positionOf, type Region } from './regionsSamples'
import { randomBetween, seededRandom } from './seededRandom'

/** A place that users can search for by name. */
export interface Place {
  name: string
  typeName: string
  position: Position
  /** Regions from the province to the village. */
  path: Region[]
}

const kinds = [
  { name: '村委会', typeName: '基层组织', probability: 1 },
  { name: '卫生室', typeName: '医疗卫生', probability: 0.8 },
  { name: '便民超市', typeName: '超市', probability: 0.9 },
  { name: '小学', typeName: '学校', probability: 0.35 },
  { name: '农资店', typeName: '农资销售', probability: 0.4 },
  { name: '文化广场', typeName: '文体场所', probability: 0.5 },
  { name: '农机合作社', typeName: '农业服务', probability: 0.3 },
  { name: '农家乐', typeName: '餐饮', probability: 0.3 },
  { name: '公交站', typeName: '交通', probability: 0.6 },
  { name: '水库', typeName: '水利设施', probability: 0.15 },
]

/** Returns the places in a village. All are within about a kilometre of its centre. */
export function placesOf(village: Region): Place[] {
  const [longitude, latitude] = positionOf(village)
  const path = getRegionPath(village.code)
  return kinds
    .filter(({ name, probability }) => seededRandom(name, village.code) < probability)
    .map(({ name, typeName }, placeIndex) => ({
      name: village.name + (village.name.endsWith('社区') && name === '村委会' ? '居委会' : name),
      typeName,
      position: [
        longitude + placeIndex * randomBetween(-0.0009, 0.0009, 'east', name, village.code),
        latitude + placeIndex * randomBetween(-0.0007, 0.0007, 'north', name, village.code),
      ],
      path,
    }))
}
