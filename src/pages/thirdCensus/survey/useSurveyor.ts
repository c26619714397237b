import { readonly, shallowRef } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { useFixes } from '@/components/place/useFixes'
import { isRecent, type LocatedPlace, type Position } from '@/device/position'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { kilometresBetween } from '@/utils/distance'
import { keepPlace, lastDevicePlace } from '../points/lastDevicePlace'

/** Distance in km within which positions count as the same place: they vary even if the user stands still. */
const near = 0.2

/** Tracks the surveyor's position while the page exists, WGS-84. The name of each new place is requested once. */
export function useSurveyor(firstFix: (fix: Position) => void) {
  const last = lastDevicePlace()
  const place = shallowRef(isRecent(last) ? last : undefined)
  /** Place whose name was requested last, with the name once it has loaded. */
  let named = place.value
  let located = false

  const isNamed = ({ lon, lat }: LocatedPlace) =>
    !!named && kilometresBetween([lon, lat], [named.lon, named.lat]) < near

  function keep(next: LocatedPlace) {
    place.value = { ...next, address: isNamed(next) ? named?.address : undefined }
    keepPlace(place.value)
  }

  async function name() {
    if (!place.value || place.value.address) return
    const asked = (named = { ...place.value })
    const found = await getAddressByLocation(...wgs84_to_gcj02(asked.lon, asked.lat)).catch(
      console.info,
    )
    const { county, poi } = found?.addressComponent ?? {}
    asked.address = [county, poi].filter(Boolean).join('·')
    keep(place.value)
  }

  const rest = useFixes((fix) => {
    const isNew = !isNamed(fix)
    keep(fix)
    if (isNew) void name()
    if (located) return
    located = true
    firstFix(fix)
  })

  return { place: readonly(place), name, rest }
}

export type Surveyor = ReturnType<typeof useSurveyor>
