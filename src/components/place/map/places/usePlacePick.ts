import { reactive, ref, shallowRef } from 'vue'
import { type Address, type AddressComponent, getAddressByLocation } from '@/api/place/geocoding'
import type { LonLat } from '@/utils/coordinates'
import { inTime } from '@/utils/inTime'
import { type Degrees, type MapPlace, offMap } from '../mapRecords'

export interface PickedSpot {
  /** Where it lies on the map. */
  at?: LonLat
  /** Latitude and longitude as the page gets them. */
  lat: Degrees
  lon: Degrees
  /** Without one, the geocoder is asked. */
  address: string
  /** The city, once the geocoder has told it. */
  city?: string
  lookup?: 'running' | 'failed'
}

/** How long a confirmed place waits for its address before it goes without one, in ms. */
const patience = 8000

/** The parts of an address in one text; abroad, the country takes the province's place. */
function addressText({ addressComponent }: Partial<Address>) {
  const { nation, province, city, county, town, poi }: Partial<AddressComponent> =
    addressComponent ?? {}
  if (!nation) return ''
  return [nation === '中国' ? province : nation, city, county, town, poi].join('')
}

/** The place that the user is picking on a map, and the one that the pick started from. */
export function usePlacePick(textOf = addressText) {
  const spot = ref<PickedSpot>({ lat: '', lon: '', address: '' })
  const start = shallowRef(spot.value)
  let lookup = Promise.resolve()

  // An answer goes to the spot that asked: late ones change nothing that the user sees.
  async function findAddress(asking: PickedSpot, at: LonLat) {
    asking.lookup = 'running'
    const found = await getAddressByLocation(...offMap(at)).catch(() => ({}) as Partial<Address>)
    asking.address = textOf(found)
    asking.city = found.addressComponent?.city
    asking.lookup = asking.address ? undefined : 'failed'
  }

  function choose(next: PickedSpot) {
    spot.value = reactive(next)
    // A page that knows no place yet waits for the user to point at one.
    if (!next.address && next.at) lookup = findAddress(spot.value, next.at)
  }

  /**
   * A start keeps the coordinates as the page gave them. One that comes when the user has touched the map replaces
   * no pick: it waits for the way back.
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

  async function lastLookup() {
    const awaited = lookup
    await awaited
    // The user may have moved on meanwhile.
    if (awaited !== lookup) await lastLookup()
  }

  /** The spot with its address; one that could not be found is asked for once more. */
  async function settled() {
    const { at, lookup: outcome } = spot.value
    if (at && outcome === 'failed') lookup = findAddress(spot.value, at)
    await inTime(lastLookup(), patience)
    return spot.value
  }

  return reactive({ spot, start, choose, startAt, returnToStart, settled })
}

export type PlacePick = ReturnType<typeof usePlacePick>
