import { shallowRef, watch } from 'vue'
import { getRegionAt, type RegionFeature } from '@/api/place/regionOutline'
import type { LonLat } from '@/utils/coordinates'

/**
 * Returns the region around a place, and requests it again when the place changes. Requests nothing without a place.
 */
export function useRegionAround(getPoint: () => LonLat | undefined) {
  const region = shallowRef<RegionFeature>()
  watch(
    () => getPoint()?.join(),
    async (requestedKey) => {
      const point = getPoint()
      if (!point) return
      // A failed request isn't reported: the user couldn't do anything about it.
      const foundRegion = await getRegionAt(...point).catch(() => undefined)
      if (foundRegion && getPoint()?.join() === requestedKey) region.value = foundRegion
    },
    { immediate: true },
  )
  return region
}
