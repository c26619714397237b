import { computed, shallowRef } from 'vue'
import type { RegionGroup } from '@/api/trading/tradingPortalCalls'
import { storage } from '@/device/storage'

/** A region that the trading lists filter by. */
export type TradingRegion = RegionGroup['list'][number]

export const everywhere: TradingRegion = { name: '全部', code: '', id: '' }

/** The region that the user chose last. Stored until logout. */
export function useTradingRegion(key: 'currentCityHomePage' | 'currentCityJY') {
  const valid = (region: TradingRegion | undefined) => (region?.name ? region : everywhere)
  const region = shallowRef(valid(storage.get<TradingRegion>(key)))
  return computed({
    get: () => region.value,
    set(chosen) {
      region.value = valid(chosen)
      storage.set(key, region.value)
    },
  })
}
