import { onMounted, shallowRef } from 'vue'
import type { getRegionGroups, RegionGroup } from '@/api/trading/tradingPortalCalls'

export type CityGroup = RegionGroup
export type City = RegionGroup['list'][number]

/**
 * Request that loads the regions of a `CityPanel`: `getRegionGroups`, or `getTradingRegionGroups` for the trading
 * lists.
 */
export type AskForRegions = typeof getRegionGroups

/** Loads the regions to choose from. Opening the panel calls `load` again, as the first request may have failed. */
export function useRegionGroups(ask: AskForRegions) {
  const groups = shallowRef<RegionGroup[]>([])
  async function load() {
    if (groups.value.length) return
    const reply = await ask().catch(() => undefined)
    groups.value = reply?.data ?? []
  }
  onMounted(load)
  return { groups, load }
}
