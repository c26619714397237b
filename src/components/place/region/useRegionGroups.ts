import { computed } from 'vue'
import type { getRegionGroups, RegionGroup } from '@/api/trading/tradingPortalCalls'
import { useRecord } from '../../page/useRecord'

export type CityGroup = RegionGroup
export type City = RegionGroup['list'][number]

/** Server call for the regions of a `CityPanel`: `getRegionGroups`, or `getTradingRegionGroups` to include counties. */
export type RequestRegionGroups = typeof getRegionGroups

/** Loads the regions to choose from; empty until loaded. */
export function useRegionGroups(requestGroups: RequestRegionGroups) {
  const { record } = useRecord(requestGroups, { reloadAfterSave: false })
  return computed(() => record.value ?? [])
}
