import { readonly, shallowRef } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { useFixes } from '@/components/place/useFixes'
import type { Position } from '@/device/position'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { type DevicePlace, keepPlace, lastDevicePlace } from '../points/lastDevicePlace'

/**
 * Follows the surveyor while the page lives. What stands nearby is asked once: he stays at his point.
 */
export function useSurveyor(firstFix: (fix: Position) => void) {
  const place = shallowRef(lastDevicePlace())
  let asked = false
  let located = false

  async function name() {
    if (asked || !place.value) return
    asked = true
    try {
      const { addressComponent } = await getAddressByLocation(
        ...wgs84_to_gcj02(place.value.jd, place.value.wd),
      )
      const address = [addressComponent?.county, addressComponent?.poi].filter(Boolean).join('·')
      if (address) keep({ ...place.value, address })
    } catch (error) {
      asked = false
      console.info('No name for the place:', error)
    }
  }

  function keep(next: DevicePlace) {
    place.value = next
    keepPlace(next)
  }

  useFixes((fix) => {
    keep({ jd: fix.lon, wd: fix.lat, address: place.value?.address })
    if (located) return
    located = true
    firstFix(fix)
    // The name kept from another day may be that of another place.
    asked = false
    void name()
  })

  return { place: readonly(place), name }
}

export type Surveyor = ReturnType<typeof useSurveyor>
