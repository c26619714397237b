import { shallowRef, watch } from 'vue'
import { getRegionAt, type RegionFeature } from '@/api/place/regionOutline'
import type { LonLat } from '@/utils/coordinates'

/** The region around a place, asked for anew with each place; no place, nothing to ask. */
export function useRegionAround(place: () => LonLat | undefined) {
  const region = shallowRef<RegionFeature>()
  watch(
    () => place()?.join(),
    async (asked) => {
      const at = place()
      if (!at) return
      // Without an answer the map shows no border: nothing that a user could mend.
      const found = await getRegionAt(...at).catch(() => undefined)
      if (found && place()?.join() === asked) region.value = found
    },
    { immediate: true },
  )
  return region
}
