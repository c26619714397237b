import { reactive, ref, shallowRef } from 'vue'
import { type Address, type AddressComponent, getAddressByLocation } from '@/api/geocoding'
import type { LonLat } from '@/utils/coordinates'
import { type Degrees, offMap } from './records'

export interface Pick {
  /** Where it lies on the map. */
  at?: LonLat
  /** Latitude and longitude as the page gets them. */
  lat: Degrees
  lon: Degrees
  address: string
  /** What the geocoder said. */
  found?: Partial<Address>
  lookup?: 'running' | 'failed'
}

/** What stands in the address's place while there is none. */
export const addressHints = { running: '正在获取地址…', failed: '获取地址失败，请检查网络' }

/** The parts of an address in one text; abroad, the country takes the province's place. */
export function addressText(parts: Partial<AddressComponent> = {}) {
  const { nation, province, city, county, town, poi } = parts
  if (!nation) return ''
  return [nation === '中国' ? province : nation, city, county, town, poi].join('')
}

/** The place that the user is picking on a map, and the one that the pick started from. */
export function usePlacePick() {
  const pick = ref<Pick>({ lat: '', lon: '', address: '' })
  const start = shallowRef(pick.value)
  let lookup = Promise.resolve()

  // An answer goes to the pick that asked: late ones change nothing that the user sees.
  async function findAddress(asking: Pick) {
    asking.lookup = 'running'
    const [lon, lat] = asking.at ? offMap(asking.at) : []
    const found = await getAddressByLocation(lon, lat).catch(() => undefined)
    asking.found = found
    asking.address = addressText(found?.addressComponent)
    asking.lookup = asking.address || !asking.at ? undefined : 'failed'
  }

  function choose(place: Pick) {
    pick.value = reactive(place)
    if (!place.address) lookup = findAddress(pick.value)
  }

  function startAt(place: Pick) {
    choose(place)
    start.value = pick.value
  }

  /** The pick with its address; one that could not be found is asked for once more. */
  async function settled() {
    if (pick.value.lookup === 'failed') lookup = findAddress(pick.value)
    await lookup
    return pick.value
  }

  return { pick, start, choose, startAt, settled }
}
