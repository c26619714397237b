import { computed, shallowRef } from 'vue'
import { codeOf, type RegionPath, shortNameOf } from '@/components/place/region/regionPath'
import {
  type AddressData,
  addressDataOf,
  pathOfAddressData,
} from '@/components/place/region/regionRecords'
import { storage } from '@/device/storage'
import { getAncestorCodes, getOwnRegionCode, getRegionName, type ListRegion } from './censusRegions'

const regionKey = 'sanpuRegionObj'
const regionPathKey = 'sanpuAreaData'

/**
 * Logs why a region couldn't be loaded. The list also works without one, because the server returns only points that
 * the user may see.
 */
const logMissingRegion = (cause: unknown) => console.info('A region could not be loaded:', cause)

/**
 * Determines the region whose points are listed: the user's own, or one within it that the user has chosen. A user
 * without an own region can choose any.
 */
export function useListRegion() {
  /** Region where the user works for the census; undefined if there is none, or until it has loaded. */
  const ownRegion = shallowRef<ListRegion>()
  const region = shallowRef<ListRegion>()
  /** Path of the region chosen in the menu; empty if none is chosen. */
  const regionPath = shallowRef<RegionPath>([])
  const isReady = shallowRef(false)
  let hasLoadedOwnRegion = false
  let hasUserChosen = false

  /** Code of the listed region. The list watches only the code, because the name may load later. */
  const code = computed(() => region.value?.regionCode ?? '')

  async function loadOwnRegionCode() {
    const ownCode = await getOwnRegionCode()
    hasLoadedOwnRegion = true
    return ownCode
  }

  /**
   * Determines the initial region. The list loads as soon as the region's code is known; its name loads later. If the
   * request for the user's own region failed, the next call repeats it.
   */
  async function findInitialRegion() {
    if (hasLoadedOwnRegion) return
    const stored = storage.get<ListRegion>(regionKey)
    const savedRegion = stored?.regionCode ? stored : undefined
    if (!isReady.value) region.value = savedRegion
    const [ownCode, ancestorCodes] = await Promise.all([
      loadOwnRegionCode().catch(logMissingRegion),
      savedRegion && getAncestorCodes(savedRegion.regionCode).catch(logMissingRegion),
    ])
    if (ownCode) ownRegion.value = { regionCode: ownCode, regionName: '' }
    // Keeps a region chosen in the meantime.
    if (!hasUserChosen) {
      const isElsewhere = ancestorCodes && !ancestorCodes.includes(ownCode ?? '')
      const isStillValid = !ownCode || (ownCode !== savedRegion?.regionCode && !isElsewhere)
      const keptRegion = isStillValid ? savedRegion : undefined
      region.value = keptRegion ?? ownRegion.value
      if (!keptRegion) storage.remove(regionPathKey)
      regionPath.value = pathOfAddressData(storage.get<AddressData>(regionPathKey))
      isReady.value = true
    }
    if (ownCode) await loadOwnRegionName(ownCode, !!savedRegion)
  }

  async function loadOwnRegionName(regionCode: string, replacesStoredRegion: boolean) {
    const regionName = await getRegionName(regionCode).catch(logMissingRegion)
    if (!regionName) return
    ownRegion.value = { regionCode, regionName }
    if (code.value !== regionCode) return
    region.value = ownRegion.value
    if (replacesStoredRegion) storage.set(regionKey, ownRegion.value)
  }

  function choose(newPath: RegionPath) {
    const regionCode = codeOf(newPath)
    regionPath.value = newPath
    isReady.value = hasUserChosen = true
    if (regionCode) {
      region.value = { regionCode, regionName: shortNameOf(newPath) }
      storage.set(regionKey, region.value)
      storage.set(regionPathKey, addressDataOf(newPath))
    } else {
      region.value = undefined
      storage.remove(regionKey)
      storage.remove(regionPathKey)
    }
  }

  return { ownRegion, region, code, regionPath, isReady, findInitialRegion, choose }
}

export type ListRegionChoice = ReturnType<typeof useListRegion>
