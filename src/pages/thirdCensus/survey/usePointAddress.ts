import { watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import type { SamplePoint } from '@/api/survey/soilCensusCalls'
import { useSuggestion } from '@/components/form/useSuggestion'
import { isSamePlace, pointOf, roundPoint } from '@/components/place/map/mapRecords'
import { type LonLat, wgs84ToGcj02 } from '@/utils/coordinates'
import { wait } from '@/utils/wait'
import { withTimeout } from '@/utils/withTimeout'

/** Debounce delay between typing coordinates and the geocoder request, in ms. */
const lookupDelayMs = 1000

/**
 * Looks up the address of a sample point. At coordinates without a known address, it is empty until the geocoder
 * responds.
 */
export function usePointAddress(point: SamplePoint) {
  const suggest = useSuggestion(point, 'jd', 'wd', 'address')
  const getCoordinates = () => pointOf(point.jd, point.wd)
  let pendingLookup: Promise<unknown> = Promise.resolve()

  /**
   * Known addresses with their coordinates. If the user types earlier coordinates again, their known address is used,
   * so the geocoder doesn't replace an address from the record.
   */
  const knownAddresses: { coordinates: LonLat; address: string }[] = []
  watch(
    () => point.address,
    (address) => {
      const coordinates = getCoordinates()
      if (address && coordinates) knownAddresses.unshift({ coordinates, address })
    },
    { immediate: true },
  )

  const lookUpAddress = () =>
    suggest(async () => {
      const result = await getAddressByLocation(...wgs84ToGcj02(...getCoordinates()!))
      return result.formatted_address ? { address: result.formatted_address } : undefined
    })

  /** Sets the position that the user picked on a map, in WGS-84, and looks up its address unless it is known. */
  function setPosition({ jd, wd }: Pick<SamplePoint, 'jd' | 'wd'>) {
    const newCoordinates = pointOf(jd, wd)
    if (!newCoordinates) return
    if (!isSamePlace(newCoordinates, getCoordinates())) point.address = ''
    const [lon, lat] = roundPoint(newCoordinates)
    Object.assign(point, { jd: lon.toFixed(6), wd: lat.toFixed(6) })
    pendingLookup = point.address ? Promise.resolve() : lookUpAddress()
  }

  async function lookUpTypedCoordinates() {
    const typedCoordinates = String(getCoordinates())
    await wait(lookupDelayMs)
    if (getCoordinates() && String(getCoordinates()) === typedCoordinates) await lookUpAddress()
  }

  /** Updates the address after the user has typed other coordinates. */
  function updateTypedAddress() {
    point.address =
      knownAddresses.find(({ coordinates }) => isSamePlace(coordinates, getCoordinates()))
        ?.address ?? ''
    pendingLookup = point.address ? Promise.resolve() : lookUpTypedCoordinates()
  }

  return { setPosition, updateTypedAddress, waitForLookup: () => withTimeout(pendingLookup) }
}
