import { readonly, shallowRef } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { onNetworkBack } from '@/app/onNetworkBack'
import { useWatchPosition } from '@/components/place/useWatchPosition'
import { isRecent, type LocatedPlace, type Position } from '@/device/position'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { getKilometresBetween } from '@/utils/distance'
import { getLastDevicePlace, storePlace } from '../points/lastDevicePlace'

/** Maximum distance in km between positions at the same place: they vary even if the user doesn't move. */
const samePlaceKm = 0.2

/**
 * Tracks the surveyor's position in WGS-84 until the page closes or calls `stopTracking`, and looks up the address of
 * each new place.
 */
export function useSurveyor(onFirstFix: (fix: Position) => void) {
  const last = getLastDevicePlace()
  const place = shallowRef(isRecent(last) ? last : undefined)
  /**
   * Place whose address was requested last, with the address once it has loaded. A stored place may have none: the list
   * of points stores only coordinates.
   */
  let lookedUpPlace = place.value?.address ? place.value : undefined
  let hasFix = false

  const isNearLookedUpPlace = ({ lon, lat }: LocatedPlace) =>
    !!lookedUpPlace &&
    getKilometresBetween([lon, lat], [lookedUpPlace.lon, lookedUpPlace.lat]) < samePlaceKm

  function updatePlace(newPlace: LocatedPlace) {
    place.value = {
      ...newPlace,
      address: isNearLookedUpPlace(newPlace) ? lookedUpPlace?.address : undefined,
    }
    storePlace(place.value)
  }

  async function lookUpAddress() {
    if (!place.value || place.value.address) return
    const requestedPlace = (lookedUpPlace = { ...place.value })
    const result = await getAddressByLocation(
      ...wgs84ToGcj02(requestedPlace.lon, requestedPlace.lat),
    ).catch(console.info)
    const { county, poi } = result?.addressComponent ?? {}
    requestedPlace.address = [county, poi].filter(Boolean).join('·')
    updatePlace(place.value)
  }

  onNetworkBack(lookUpAddress)

  const stopTracking = useWatchPosition((fix) => {
    const isNewPlace = !isNearLookedUpPlace(fix)
    updatePlace(fix)
    if (isNewPlace) void lookUpAddress()
    // On an iPhone, the first position may be from another sample point.
    if (hasFix || !isRecent(fix)) return
    hasFix = true
    onFirstFix(fix)
  })

  return { place: readonly(place), lookUpAddress, stopTracking }
}

export type Surveyor = ReturnType<typeof useSurveyor>
