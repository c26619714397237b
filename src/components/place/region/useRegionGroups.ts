import { onMounted, shallowRef } from 'vue'
import type { RegionGroup, selectXZQHS } from '@/api/portal'

export type City = RegionGroup['list'][number]

/** What gives a `CityPanel` its regions: `selectXZQHS`, or `selectCqXzqhList` for what is traded. */
export type AskForRegions = typeof selectXZQHS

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
