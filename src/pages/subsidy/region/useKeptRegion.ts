import { shallowRef } from 'vue'
import { storage } from '@/device/storage'

/** As the list of cities gives it; "全部" has no code. */
interface KeptRegion {
  name: string
  code: string
}

const key = 'currentCity'

/** The region that a subsidy page filters by. What was chosen on one page is where the others begin. */
export function useKeptRegion({ startsKept = true } = {}) {
  const kept = startsKept ? storage.get<Partial<KeptRegion>>(key) : undefined
  const region = shallowRef<KeptRegion>({ name: kept?.name ?? '', code: kept?.code ?? '' })
  function choose(chosen: KeptRegion) {
    region.value = chosen
    storage.set(key, chosen)
  }
  return { region, choose }
}
