import { watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import type { SamplePoint } from '@/api/survey/soilCensusCalls'
import { useSuggestion } from '@/components/form/useSuggestion'
import { isSamePlace, pointOf, roundPoint } from '@/components/place/map/mapRecords'
import { type LonLat, wgs84ToGcj02 } from '@/utils/coordinates'
import { wait } from '@/utils/wait'
import { withTimeout } from '@/utils/withTimeout'

/** Debounce delay between a change of coordinates and the geocoder request, in ms. */
const lookupDelayMs = 1000

/**
 * Looks up the address of a sample point. After a change of place, the address is empty until the geocoder responds.
 */
export function usePointAddress(point: SamplePoint) {
  const suggest = useSuggestion(point, 'jd', 'wd', 'address')
  const coordinates = () => pointOf(point.jd, point.wd)
  let pendingLookup: Promise<unknown> = Promise.resolve()

  /**
   * Caches addresses by coordinates, so that restored coordinates get their stored address back, not the geocoder's.
   */
  const knownAddresses: { at: LonLat; address: string }[] = []
  watch(
    () => point.address,
    (address) => {
      const at = coordinates()
      if (address && at) knownAddresses.unshift({ at, address })
    },
    { immediate: true },
  )

  const lookUpAddress = () =>
    suggest(async () => {
      const found = await getAddressByLocation(...wgs84ToGcj02(...coordinates()!))
      return found.formatted_address ? { address: found.formatted_address } : undefined
    })

  /** Sets the position from a map, WGS-84, and looks up its address. */
  function mark({ jd, wd }: Pick<SamplePoint, 'jd' | 'wd'>) {
    const markedPoint = pointOf(jd, wd)
    if (!markedPoint) return
    if (!isSamePlace(markedPoint, coordinates())) point.address = ''
    const [lon, lat] = roundPoint(markedPoint)
    Object.assign(point, { jd: lon.toFixed(6), wd: lat.toFixed(6) })
    pendingLookup = lookUpAddress()
  }

  async function lookUpTyped() {
    const typedCoordinates = String(coordinates())
    await wait(lookupDelayMs)
    if (coordinates() && String(coordinates()) === typedCoordinates) await lookUpAddress()
  }

  /** Called after the user has typed other coordinates. */
  function retype() {
    point.address = knownAddresses.find(({ at }) => isSamePlace(at, coordinates()))?.address ?? ''
    pendingLookup = point.address ? Promise.resolve() : lookUpTyped()
  }

  return { mark, retype, settled: () => withTimeout(pendingLookup) }
}
