import { shallowRef } from 'vue'
import {
  type AddressData,
  captionOf,
  deepestCode,
  pathOf,
} from '@/components/place/region/addressData'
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
  const area = shallowRef<Partial<AddressData>>({})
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
    area.value = storage.get<AddressData>(areaKey) ?? {}
    started.value = true
  }

  function choose(chosen: Partial<AddressData>) {
    const regionCode = deepestCode(chosen)
    area.value = chosen
    if (regionCode) {
      region.value = { regionCode, regionName: captionOf(pathOf(chosen)) }
      storage.set(regionKey, region.value)
      storage.set(areaKey, chosen)
    } else {
      region.value = undefined
      storage.remove(regionKey)
      storage.remove(areaKey)
    }
  }

  return { own, region, area, started, start, choose }
}

export type ListRegionChoice = ReturnType<typeof useListRegion>
