import { reactive, ref, shallowRef } from 'vue'
import { type Address, type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import type { LonLat } from '@/utils/coordinates'
import { withTimeout } from '@/utils/withTimeout'
import { type Degrees, type MapPlace, toGcj02 } from '../mapRecords'

export interface PickedSpot {
  /** Coordinates on the map, WGS-84. */
  mapPoint?: LonLat
  /** Coordinates as the page receives them. */
  lat: Degrees
  lon: Degrees
  /** If it is empty, it is requested from the geocoder. */
  address: string
  /** Whether the user has chosen this place by its name. */
  isNamed?: boolean
  /** City, once the geocoder has returned it. */
  city?: string
  lookupState?: 'running' | 'failed'
}

/** Maximum wait for the address of a confirmed place. After that, the place is emitted without an address. */
const addressTimeoutMs = 8000

/** Joins the parts of an address. Outside China, the country replaces the province. */
function joinAddressParts({ addressComponent }: Partial<Address>) {
  const { nation, province, city, county, town, poi }: Partial<AddressComponent> =
    addressComponent ?? {}
  if (!nation) return ''
  return [nation === '中国' ? province : nation, city, county, town, poi].join('')
}

/**
 * State of picking a place on a map: `spot` is the place that is picked now, `initialSpot` the one that the page has
 * set, which `returnToStart` picks again.
 */
export function usePlacePick(formatAddress = joinAddressParts) {
  const spot = ref<PickedSpot>({ lat: '', lon: '', address: '' })
  const initialSpot = shallowRef(spot.value)
  let lookup = Promise.resolve()

  // Stores the address in the spot for which it was requested, so that a late response can't change a newer spot.
  async function findAddress(targetSpot: PickedSpot, point: LonLat) {
    targetSpot.lookupState = 'running'
    const addressReply = await getAddressByLocation(...toGcj02(point)).catch(
      () => ({}) as Partial<Address>,
    )
    targetSpot.address = formatAddress(addressReply)
    targetSpot.city = addressReply.addressComponent?.city
    targetSpot.lookupState = targetSpot.address ? undefined : 'failed'
  }

  function choose(newSpot: PickedSpot) {
    spot.value = reactive(newSpot)
    // Without coordinates there is nothing to look up until the user picks a place.
    if (!newSpot.address && newSpot.mapPoint) lookup = findAddress(spot.value, newSpot.mapPoint)
  }

  /**
   * Sets the initial place, with the page's coordinates, and picks it. If the user has already touched the map, the
   * user's pick stays until "回到原位置".
   */
  function startAt(
    { latitude, longitude, address }: MapPlace,
    mapPoint: LonLat | undefined,
    isUntouched = true,
  ) {
    initialSpot.value = {
      mapPoint,
      lat: latitude ?? '',
      lon: longitude ?? '',
      address: address ?? '',
    }
    if (isUntouched) returnToStart()
  }

  const returnToStart = () => choose(initialSpot.value)

  async function waitForLookup() {
    const currentLookup = lookup
    await currentLookup
    // The user may have picked another place meanwhile.
    if (currentLookup !== lookup) await waitForLookup()
  }

  /** Returns the picked place after waiting for its address, but not too long. Retries a failed request once. */
  async function waitForAddress() {
    const { mapPoint, lookupState: lookupResult } = spot.value
    if (mapPoint && lookupResult === 'failed') lookup = findAddress(spot.value, mapPoint)
    await withTimeout(waitForLookup(), addressTimeoutMs)
    return spot.value
  }

  return reactive({ spot, initialSpot, choose, startAt, returnToStart, waitForAddress })
}

export type PlacePick = ReturnType<typeof usePlacePick>
