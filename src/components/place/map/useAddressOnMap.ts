import { computed, type Ref, ref, shallowRef } from 'vue'
import { getLocationByAddress } from '@/api/place/geocoding'
import { rememberPage } from '@/app/rememberPage'
import { settings } from '@/settings'
import type { LonLat } from '@/utils/coordinates'
import { getKilometresBetween } from '@/utils/distance'
import { withTimeout } from '@/utils/withTimeout'
import { useTypedAddress } from '../useTypedAddress'
import { type Degrees, type MapPlace, type PickedPlace, pointOf, toGcj02 } from './mapRecords'

interface Point {
  lat?: Degrees
  lon?: Degrees
}

/** Whether a record has its own position, not `settings.unknownPlace`, which is stored if the position is unknown. */
function hasOwnPosition(point: LonLat) {
  const { longitude, latitude } = settings.unknownPlace
  return getKilometresBetween(point, [longitude, latitude]) > 1
}

/**
 * Connects an address field with the map on which the user picks its position. `getPoint` returns the stored position,
 * in GCJ-02 unless `wgs84` is set. If neither the record nor the geocoder knows it, the map opens at the point from
 * `getFallbackPoint`.
 */
export function useAddressOnMap(
  address: Ref<string>,
  getPoint: () => Point,
  { getFallbackPoint = getPoint, wgs84 = false } = {},
) {
  const { isTyped, typeText, setPointAddress } = useTypedAddress(address)
  const isMarked = ref(false)
  /** Whether the user has typed an address but not picked its position yet, so the point may not match it. */
  const isUnmarked = computed(() => isTyped.value && !isMarked.value)
  function hasValidPoint() {
    const point = pointOf(getPoint().lon, getPoint().lat)
    return !isUnmarked.value && !!point && hasOwnPosition(point)
  }

  const geocodedPlace = shallowRef<MapPlace>()
  async function geocode(text: string) {
    const reply = await getLocationByAddress(text).catch(console.info)
    const point = pointOf(reply?.data?.location?.lon, reply?.data?.location?.lat)
    if (!point) return
    const [longitude, latitude] = wgs84 ? point : toGcj02(point)
    geocodedPlace.value = { longitude, latitude, address: text }
  }

  const initialPlace = computed<MapPlace>(() => {
    if (hasValidPoint())
      return { latitude: getPoint().lat, longitude: getPoint().lon, address: address.value }
    if (address.value && geocodedPlace.value?.address === address.value) return geocodedPlace.value
    return { latitude: getFallbackPoint().lat, longitude: getFallbackPoint().lon }
  })

  const isMapOpen = ref(false)
  const isGeocoding = ref(false)
  async function openMap() {
    if (isGeocoding.value) return
    if (address.value && !hasValidPoint() && geocodedPlace.value?.address !== address.value) {
      const isStillHere = rememberPage()
      isGeocoding.value = true
      await withTimeout(geocode(address.value))
      isGeocoding.value = false
      if (!isStillHere()) return
    }
    isMapOpen.value = true
  }

  function typeAddress(text: string) {
    isMarked.value = false
    typeText(text)
  }

  function storePickedPlace({
    address: pickedAddress,
    lat: latitude,
    lon: longitude,
  }: PickedPlace) {
    isMarked.value = true
    geocodedPlace.value = { latitude, longitude, address: setPointAddress(pickedAddress) }
  }

  return {
    initialPlace,
    isMapOpen,
    isGeocoding,
    openMap,
    isUnmarked,
    typeAddress,
    storePickedPlace,
  }
}
