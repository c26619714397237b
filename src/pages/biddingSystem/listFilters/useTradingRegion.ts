import { computed, shallowRef } from 'vue'
import type { RegionGroup } from '@/api/trading/tradingPortalCalls'
import { storage } from '@/device/storage'

/** A region that the trading lists filter by. */
export type TradingRegion = RegionGroup['list'][number]

export const allRegions: TradingRegion = { name: '全部', code: '', id: '' }

/** The region that the user chose last. Stored until logout. */
export function useTradingRegion(key: 'currentCityHomePage' | 'currentCityJY') {
  const validRegion = (region: TradingRegion | undefined) => (region?.name ? region : allRegions)
  const region = shallowRef(validRegion(storage.get<TradingRegion>(key)))
  return computed({
    get: () => region.value,
    set(chosen) {
      region.value = validRegion(chosen)
      storage.set(key, region.value)
    },
  })
}
