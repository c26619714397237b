import { type Position, positionOf, type Region, regionPath } from './regionsSamples'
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
  { name: '村委会', typeName: '基层组织', often: 1 },
  { name: '卫生室', typeName: '医疗卫生', often: 0.8 },
  { name: '便民超市', typeName: '超市', often: 0.9 },
  { name: '小学', typeName: '学校', often: 0.35 },
  { name: '农资店', typeName: '农资销售', often: 0.4 },
  { name: '文化广场', typeName: '文体场所', often: 0.5 },
  { name: '农机合作社', typeName: '农业服务', often: 0.3 },
  { name: '农家乐', typeName: '餐饮', often: 0.3 },
  { name: '公交站', typeName: '交通', often: 0.6 },
  { name: '水库', typeName: '水利设施', often: 0.15 },
]

/** Returns the places of a village, all less than a kilometre from its centre. */
export function placesOf(village: Region): Place[] {
  const [longitude, latitude] = positionOf(village)
  const path = regionPath(village.code)
  return kinds
    .filter(({ name, often }) => seededRandom(name, village.code) < often)
    .map(({ name, typeName }, place) => ({
      name: village.name + (village.name.endsWith('社区') && name === '村委会' ? '居委会' : name),
      typeName,
      position: [
        longitude + place * randomBetween(-0.0009, 0.0009, 'east', name, village.code),
        latitude + place * randomBetween(-0.0007, 0.0007, 'north', name, village.code),
      ],
      path,
    }))
}
