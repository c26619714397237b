import { shallowRef } from 'vue'
import { type RegionPath, captionOf, codeOf } from '@/components/place/region/regionPath'
import {
  type AddressData,
  addressDataOf,
  pathOfAddressData,
} from '@/components/place/region/regionRecords'
import { storage } from '@/device/storage'
import { getOwnRegion, liesWithin, type ListRegion } from './censusStartRegion'

const regionKey = 'sanpuRegionObj'
const areaKey = 'sanpuAreaData'

/** The region whose points are listed: the user's own, or one inside it that he chose earlier. */
export function useListRegion() {
  /** Where the user works; nothing for one who may look everywhere. */
  const own = shallowRef<ListRegion>()
  const region = shallowRef<ListRegion>()
  /** The last choice, for the menu to show. */
  const area = shallowRef<RegionPath>([])
  const started = shallowRef(false)

  async function start() {
    const chosen = storage.get<ListRegion>(regionKey)
    region.value = chosen?.regionCode ? chosen : undefined
    try {
      own.value = await getOwnRegion()
      if (own.value && region.value && !(await liesWithin(region.value, own.value))) {
        storage.set(regionKey, own.value)
        storage.remove(areaKey)
        region.value = own.value
      }
      region.value ??= own.value
    } catch (error) {
      // The list serves without it; the server shows nobody more than he may see.
      console.info('No region to start from:', error)
    }
    area.value = pathOfAddressData(storage.get<AddressData>(areaKey))
    started.value = true
  }

  function choose(chosen: RegionPath) {
    const regionCode = codeOf(chosen)
    area.value = chosen
    if (regionCode) {
      region.value = { regionCode, regionName: captionOf(chosen) }
      storage.set(regionKey, region.value)
      storage.set(areaKey, addressDataOf(chosen))
    } else {
      region.value = undefined
      storage.remove(regionKey)
      storage.remove(areaKey)
    }
  }

  return { own, region, area, started, start, choose }
}

export type ListRegionChoice = ReturnType<typeof useListRegion>
