import { onMounted, shallowRef } from 'vue'
import type { getRegionGroups, RegionGroup } from '@/api/trading/tradingPortalCalls'

export type CityGroup = RegionGroup
export type City = RegionGroup['list'][number]

/** Server call for the regions of a `CityPanel`: `getRegionGroups`, or `getTradingRegionGroups` to include counties. */
export type RequestRegionGroups = typeof getRegionGroups

/** Loads the regions to choose from. Call `load` again when the panel opens, as the first request may have failed. */
export function useRegionGroups(requestGroups: RequestRegionGroups) {
  const groups = shallowRef<RegionGroup[]>([])
  async function load() {
    if (groups.value.length) return
    const reply = await requestGroups().catch(() => undefined)
    groups.value = reply?.data ?? []
  }
  onMounted(load)
  return { groups, load }
}
