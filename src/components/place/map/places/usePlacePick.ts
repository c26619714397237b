import { reactive, ref, shallowRef } from 'vue'
import { type Address, type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import type { LonLat } from '@/utils/coordinates'
import { withTimeout } from '@/utils/withTimeout'
import { type Degrees, type MapPlace, toGcj02 } from '../mapRecords'

export interface PickedSpot {
  /** Coordinates on the map, WGS-84. */
  at?: LonLat
  /** Coordinates as the page receives them. */
  lat: Degrees
  lon: Degrees
  /** If empty, the geocoder looks it up. */
  address: string
  /** City, once the geocoder has returned it. */
  city?: string
  lookupState?: 'running' | 'failed'
}

/** Longest time that a confirmed place waits for its address, in ms. After that it is sent without one. */
const addressTimeoutMs = 8000

/** Joins the parts of an address. Abroad, the country replaces the province. */
function addressText({ addressComponent }: Partial<Address>) {
  const { nation, province, city, county, town, poi }: Partial<AddressComponent> =
    addressComponent ?? {}
  if (!nation) return ''
  return [nation === '中国' ? province : nation, city, county, town, poi].join('')
}

/** State of a pick on a map: the place that the user is picking, and the place where the pick started. */
export function usePlacePick(textOf = addressText) {
  const spot = ref<PickedSpot>({ lat: '', lon: '', address: '' })
  const start = shallowRef(spot.value)
  let lookup = Promise.resolve()

  // Stores the address in the spot that requested it, so a late response can't change a newer spot.
  async function findAddress(targetSpot: PickedSpot, at: LonLat) {
    targetSpot.lookupState = 'running'
    const addressReply = await getAddressByLocation(...toGcj02(at)).catch(
      () => ({}) as Partial<Address>,
    )
    targetSpot.address = textOf(addressReply)
    targetSpot.city = addressReply.addressComponent?.city
    targetSpot.lookupState = targetSpot.address ? undefined : 'failed'
  }

  function choose(next: PickedSpot) {
    spot.value = reactive(next)
    // Without coordinates there is nothing to look up until the user picks a place.
    if (!next.address && next.at) lookup = findAddress(spot.value, next.at)
  }

  /**
   * Sets the start of the pick, with the page's coordinates. If the user has already touched the map, the pick stays,
   * and only "回到原位置" uses the start.
   */
  function startAt(
    { latitude, longitude, address }: MapPlace,
    at: LonLat | undefined,
    isUntouched = true,
  ) {
    start.value = { at, lat: latitude ?? '', lon: longitude ?? '', address: address ?? '' }
    if (isUntouched) returnToStart()
  }

  const returnToStart = () => choose(start.value)

  async function waitForLookup() {
    const currentLookup = lookup
    await currentLookup
    // The user may have picked another place meanwhile.
    if (currentLookup !== lookup) await waitForLookup()
  }

  /** Returns the spot with its address. A failed lookup is retried once. */
  async function settled() {
    const { at, lookupState: outcome } = spot.value
    if (at && outcome === 'failed') lookup = findAddress(spot.value, at)
    await withTimeout(waitForLookup(), addressTimeoutMs)
    return spot.value
  }

  return reactive({ spot, start, choose, startAt, returnToStart, settled })
}

export type PlacePick = ReturnType<typeof usePlacePick>
