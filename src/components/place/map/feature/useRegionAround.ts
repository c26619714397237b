import { shallowRef, watch } from 'vue'
import { getRegionAt, type RegionFeature } from '@/api/place/regionOutline'
import type { LonLat } from '@/utils/coordinates'

/** The region around a place, requested again when the place changes. Without a place, nothing is requested. */
export function useRegionAround(place: () => LonLat | undefined) {
  const region = shallowRef<RegionFeature>()
  watch(
    () => place()?.join(),
    async (asked) => {
      const at = place()
      if (!at) return
      // If the request fails, the map shows no border. There is no error message, as the user couldn't do anything
      // about it.
      const found = await getRegionAt(...at).catch(() => undefined)
      if (found && place()?.join() === asked) region.value = found
    },
    { immediate: true },
  )
  return region
}
