import { computed, type Ref, ref, shallowRef } from 'vue'
import { getLocationByAddress } from '@/api/place/geocoding'
import { rememberPage } from '@/app/rememberPage'
import { settings } from '@/settings'
import type { LonLat } from '@/utils/coordinates'
import { kilometresBetween } from '@/utils/distance'
import { withTimeout } from '@/utils/withTimeout'
import { useTypedAddress } from '../useTypedAddress'
import { type Degrees, type MapPlace, type PickedPlace, pointOf, toGcj02 } from './mapRecords'

interface Point {
  lat?: Degrees
  lon?: Degrees
}

/** Whether a record has its own position, not `unknownPlace`, which stands for a whole region. */
function hasOwnPosition(at: LonLat) {
  const { longitude, latitude } = settings.unknownPlace
  return kilometresBetween(at, [longitude, latitude]) > 1
}

/**
 * Connects an address field with the map on which the user marks its position. `point` is that position, GCJ-02 unless
 * `wgs84` is set. While it is unknown, the map opens at `near`.
 */
export function useAddressOnMap(
  address: Ref<string>,
  point: () => Point,
  { near = point, wgs84 = false } = {},
) {
  const { isTyped, type, follow } = useTypedAddress(address)
  const isMarked = ref(false)
  /** Whether the user typed an address that hasn't been located on the map yet, so it may not match the point. */
  const unmarked = computed(() => isTyped.value && !isMarked.value)
  function hasValidPoint() {
    const at = pointOf(point().lon, point().lat)
    return !unmarked.value && !!at && hasOwnPosition(at)
  }

  const geocodedPlace = shallowRef<MapPlace>()
  async function geocode(text: string) {
    const reply = await getLocationByAddress(text).catch(console.info)
    const at = pointOf(reply?.data?.location?.lon, reply?.data?.location?.lat)
    if (!at) return
    const [longitude, latitude] = wgs84 ? at : toGcj02(at)
    geocodedPlace.value = { longitude, latitude, address: text }
  }

  const start = computed<MapPlace>(() => {
    if (hasValidPoint())
      return { latitude: point().lat, longitude: point().lon, address: address.value }
    if (address.value && geocodedPlace.value?.address === address.value) return geocodedPlace.value
    return { latitude: near().lat, longitude: near().lon }
  })

  const picking = ref(false)
  const finding = ref(false)
  async function openMap() {
    if (finding.value) return
    if (address.value && !hasValidPoint() && geocodedPlace.value?.address !== address.value) {
      const isStillHere = rememberPage()
      finding.value = true
      await withTimeout(geocode(address.value))
      finding.value = false
      if (!isStillHere()) return
    }
    picking.value = true
  }

  function typeAddress(text: string) {
    isMarked.value = false
    type(text)
  }

  function mark({ address: pickedAddress, lat: latitude, lon: longitude }: PickedPlace) {
    isMarked.value = true
    geocodedPlace.value = { latitude, longitude, address: follow(pickedAddress) }
  }

  return { start, picking, finding, openMap, unmarked, typeAddress, mark }
}
