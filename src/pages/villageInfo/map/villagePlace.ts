import type { RegionFeature } from '@/api/place/regionOutline'
import { readRecord } from '@/app/pageLink'
import type { VillageRecord } from '@/store/useVillageStore'

/** Returns a village's place for a map, with its label. */
export const toMapPlace = ({ wd, jd, name, address }: Partial<VillageRecord>) => ({
  latitude: wd,
  longitude: jd,
  label: name && `${name} | 查看一张图`,
  address,
})

/** Returns the village's border. If none is stored, the map looks up the border around the village's point. */
export function readVillageBorder({ coordinateJson }: Partial<VillageRecord>): RegionFeature {
  const border = readRecord<RegionFeature>(coordinateJson)
  return border?.geometry ? border : { geometry: null }
}
