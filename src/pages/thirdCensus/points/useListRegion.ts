import { computed, shallowRef } from 'vue'
import { captionOf, codeOf, type RegionPath } from '@/components/place/region/regionPath'
import {
  type AddressData,
  addressDataOf,
  pathOfAddressData,
} from '@/components/place/region/regionRecords'
import { storage } from '@/device/storage'
import {
  getAncestorCodes,
  getOwnRegionCode,
  getRegionName,
  type ListRegion,
} from './censusStartRegion'

const regionKey = 'sanpuRegionObj'
const areaKey = 'sanpuAreaData'

/**
 * Logs why there is no region to start from. The list works without one: the server only returns what the user may see.
 */
const logMissingRegion = (cause: unknown) => console.info('No region to start from:', cause)

/** Region whose points are listed: the user's own, or one inside it that was chosen earlier. */
export function useListRegion() {
  /** Region that the user works in; undefined for users who may see all regions. */
  const own = shallowRef<ListRegion>()
  const region = shallowRef<ListRegion>()
  /** Region path last chosen in the menu. */
  const area = shallowRef<RegionPath>([])
  const started = shallowRef(false)
  let isOwnLoaded = false
  let hasChosen = false

  /** Used to compare regions, because their names may load later. */
  const code = computed(() => region.value?.regionCode ?? '')

  async function loadOwnCode() {
    const found = await getOwnRegionCode()
    isOwnLoaded = true
    return found
  }

  /**
   * Finds the region to start with. The list loads as soon as the region's code is known; its name follows. If the
   * user's own region failed to load, the next call requests it again.
   */
  async function start() {
    if (isOwnLoaded) return
    const stored = storage.get<ListRegion>(regionKey)
    const savedRegion = stored?.regionCode ? stored : undefined
    if (!started.value) region.value = savedRegion
    const [ownCode, ancestorCodes] = await Promise.all([
      loadOwnCode().catch(logMissingRegion),
      savedRegion && getAncestorCodes(savedRegion.regionCode).catch(logMissingRegion),
    ])
    if (ownCode) own.value = { regionCode: ownCode, regionName: '' }
    // Keeps a region chosen in the meantime.
    if (!hasChosen) {
      const isElsewhere = ancestorCodes && !ancestorCodes.includes(ownCode ?? '')
      const isStillValid = !ownCode || (ownCode !== savedRegion?.regionCode && !isElsewhere)
      const kept = isStillValid ? savedRegion : undefined
      region.value = kept ?? own.value
      if (!kept) storage.remove(areaKey)
      area.value = pathOfAddressData(storage.get<AddressData>(areaKey))
      started.value = true
    }
    if (ownCode) await loadOwnName(ownCode, !!savedRegion)
  }

  async function loadOwnName(regionCode: string, replacesChosen: boolean) {
    const regionName = await getRegionName(regionCode).catch(logMissingRegion)
    if (!regionName) return
    own.value = { regionCode, regionName }
    if (code.value !== regionCode) return
    region.value = own.value
    if (replacesChosen) storage.set(regionKey, own.value)
  }

  function choose(chosen: RegionPath) {
    const regionCode = codeOf(chosen)
    area.value = chosen
    started.value = hasChosen = true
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

  return { own, region, code, area, started, start, choose }
}

export type ListRegionChoice = ReturnType<typeof useListRegion>
