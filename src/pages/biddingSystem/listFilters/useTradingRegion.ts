import { computed, shallowRef } from 'vue'
import type { RegionGroup } from '@/api/trading/tradingPortalCalls'
import { storage } from '@/device/storage'

/** A region that the trading lists filter by. */
export type TradingRegion = RegionGroup['list'][number]

export const allRegions: TradingRegion = { name: '全部', code: '', id: '' }

/** Returns the region that the user chose last. It is stored until logout. */
export function useTradingRegion(key: 'currentCityHomePage' | 'currentCityJY') {
  const toValidRegion = (region: TradingRegion | undefined) => (region?.name ? region : allRegions)
  const region = shallowRef(toValidRegion(storage.get<TradingRegion>(key)))
  return computed({
    get: () => region.value,
    set(newRegion) {
      region.value = toValidRegion(newRegion)
      storage.set(key, region.value)
    },
  })
}
