import type { RegionFeature } from '@/api/place/regionOutline'
import { readRecord } from '@/app/pageLink'
import type { VillageRecord } from '@/store/useVillageStore'

/** The village's point for a map, and what stands under it. */
export const villagePlace = ({ wd, jd, name, address }: Partial<VillageRecord>) => ({
  latitude: wd,
  longitude: jd,
  label: name && `${name} | 查看一张图`,
  address,
})

/** The village's border. One without a geometry lets the map look it up around the village's point. */
export function villageBorder({ coordinateJson }: Partial<VillageRecord>): RegionFeature {
  const border = readRecord<RegionFeature>(coordinateJson)
  return border?.geometry ? border : { geometry: null }
}
