import { shallowRef } from 'vue'
import { storage } from '@/device/storage'

/** A city from `CityMenu`. "全部" has an empty code. */
interface FilterRegion {
  name: string
  code: string
}

const storageKey = 'currentCity'

/**
 * Region that a subsidy page filters by. The user's choice is stored, and the next page starts with it, unless
 * `startsWithStoredRegion` is false.
 */
export function useRegionFilter({ startsWithStoredRegion = true } = {}) {
  const storedRegion = startsWithStoredRegion
    ? storage.get<Partial<FilterRegion>>(storageKey)
    : undefined
  const region = shallowRef<FilterRegion>({
    name: storedRegion?.name ?? '',
    code: storedRegion?.code ?? '',
  })
  function chooseRegion(chosenRegion: FilterRegion) {
    region.value = chosenRegion
    storage.set(storageKey, chosenRegion)
  }
  return { region, chooseRegion }
}
