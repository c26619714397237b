import { shallowRef } from 'vue'
import { storage } from '@/device/storage'

/** A region from the list of cities. "全部" has an empty code. */
interface KeptRegion {
  name: string
  code: string
}

const key = 'currentCity'

/** Region that a subsidy page filters by. The choice is stored, and other subsidy pages start with it. */
export function useKeptRegion({ startsKept = true } = {}) {
  const storedRegion = startsKept ? storage.get<Partial<KeptRegion>>(key) : undefined
  const region = shallowRef<KeptRegion>({
    name: storedRegion?.name ?? '',
    code: storedRegion?.code ?? '',
  })
  function choose(chosen: KeptRegion) {
    region.value = chosen
    storage.set(key, chosen)
  }
  return { region, choose }
}
