import { computed, shallowRef } from 'vue'
import { captionOf, codeOf, type RegionPath } from '@/components/place/region/regionPath'
import {
  type AddressData,
  addressDataOf,
  pathOfAddressData,
} from '@/components/place/region/regionRecords'
import { storage } from '@/device/storage'
import { getCodesAround, getNameOf, getOwnCode, type ListRegion } from './censusStartRegion'

const regionKey = 'sanpuRegionObj'
const areaKey = 'sanpuAreaData'

/** The list serves without a region to start from: the server shows nobody more than he may see. */
const noted = (cause: unknown) => console.info('No region to start from:', cause)

/** The region whose points are listed: the user's own, or one inside it that he chose earlier. */
export function useListRegion() {
  /** Where the user works; nothing for one who may look everywhere. */
  const own = shallowRef<ListRegion>()
  const region = shallowRef<ListRegion>()
  /** The last choice, for the menu to show. */
  const area = shallowRef<RegionPath>([])
  const started = shallowRef(false)
  let isOwnTold = false
  let hasChosen = false

  /** Regions are told apart by it: their names may come later. */
  const code = computed(() => region.value?.regionCode ?? '')

  async function askForOwn() {
    const found = await getOwnCode()
    isOwnTold = true
    return found
  }

  /**
   * The list starts as soon as it is known where; the region's name follows. Where nobody told the user's own, the
   * next start asks again.
   */
  async function start() {
    if (isOwnTold) return
    const stored = storage.get<ListRegion>(regionKey)
    const chosen = stored?.regionCode ? stored : undefined
    if (!started.value) region.value = chosen
    const [ownCode, around] = await Promise.all([
      askForOwn().catch(noted),
      chosen && getCodesAround(chosen.regionCode).catch(noted),
    ])
    if (ownCode) own.value = { regionCode: ownCode, regionName: '' }
    // Whoever has chosen meanwhile keeps what he chose.
    if (!hasChosen) {
      const isElsewhere = around && !around.includes(ownCode ?? '')
      const stays = !ownCode || (ownCode !== chosen?.regionCode && !isElsewhere)
      const kept = stays ? chosen : undefined
      region.value = kept ?? own.value
      if (!kept) storage.remove(areaKey)
      area.value = pathOfAddressData(storage.get<AddressData>(areaKey))
      started.value = true
    }
    if (ownCode) await nameOwn(ownCode, !!chosen)
  }

  async function nameOwn(regionCode: string, replacesChosen: boolean) {
    const regionName = await getNameOf(regionCode).catch(noted)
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
