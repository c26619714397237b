import { readonly, shallowRef } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { useWatchPosition } from '@/components/place/useWatchPosition'
import { isRecent, type LocatedPlace, type Position } from '@/device/position'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { kilometresBetween } from '@/utils/distance'
import { lastDevicePlace, storePlace } from '../points/lastDevicePlace'

/** Distance in km within which positions count as the same place: they vary even if the user stands still. */
const samePlaceKm = 0.2

/** Tracks the surveyor's position while the page exists, WGS-84. The name of each new place is requested once. */
export function useSurveyor(firstFix: (fix: Position) => void) {
  const last = lastDevicePlace()
  const place = shallowRef(isRecent(last) ? last : undefined)
  /** Place whose name was requested last, with the name once it has loaded. */
  let namedPlace = place.value
  let hasFix = false

  const isNamed = ({ lon, lat }: LocatedPlace) =>
    !!namedPlace && kilometresBetween([lon, lat], [namedPlace.lon, namedPlace.lat]) < samePlaceKm

  function updatePlace(next: LocatedPlace) {
    place.value = { ...next, address: isNamed(next) ? namedPlace?.address : undefined }
    storePlace(place.value)
  }

  async function name() {
    if (!place.value || place.value.address) return
    const requestedPlace = (namedPlace = { ...place.value })
    const found = await getAddressByLocation(
      ...wgs84ToGcj02(requestedPlace.lon, requestedPlace.lat),
    ).catch(console.info)
    const { county, poi } = found?.addressComponent ?? {}
    requestedPlace.address = [county, poi].filter(Boolean).join('·')
    updatePlace(place.value)
  }

  const rest = useWatchPosition((fix) => {
    const isNew = !isNamed(fix)
    updatePlace(fix)
    if (isNew) void name()
    if (hasFix) return
    hasFix = true
    firstFix(fix)
  })

  return { place: readonly(place), name, rest }
}

export type Surveyor = ReturnType<typeof useSurveyor>
