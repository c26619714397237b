import type { RegionFeature } from '@/api/place/regionOutline'
import { readRecord } from '@/app/pageLink'
import type { VillageRecord } from '@/store/useVillageStore'

/** Returns the village's point for a map, with its label. */
export const villagePlace = ({ wd, jd, name, address }: Partial<VillageRecord>) => ({
  latitude: wd,
  longitude: jd,
  label: name && `${name} | 查看一张图`,
  address,
})

/** Returns the village's border. If none is stored, the map looks up the border around the village's point. */
export function villageBorder({ coordinateJson }: Partial<VillageRecord>): RegionFeature {
  const border = readRecord<RegionFeature>(coordinateJson)
  return border?.geometry ? border : { geometry: null }
}
