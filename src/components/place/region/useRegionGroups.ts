import { onMounted, shallowRef } from 'vue'
import type { getRegionGroups, RegionGroup } from '@/api/trading/tradingPortalCalls'

export type CityGroup = RegionGroup
export type City = RegionGroup['list'][number]

/** What gives a `CityPanel` its regions: `getRegionGroups`, or `getTradingRegionGroups` for what is traded. */
export type AskForRegions = typeof getRegionGroups

/** The regions to choose from. Whoever opens the panel loads again: without a network they may have stayed away. */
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
