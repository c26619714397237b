import { computed, type Ref, ref, shallowRef } from 'vue'
import { getLocationByAddress } from '@/api/place/geocoding'
import { rememberPage } from '@/app/rememberPage'
import { settings } from '@/settings'
import type { LonLat } from '@/utils/coordinates'
import { kilometresBetween } from '@/utils/distance'
import { inTime } from '@/utils/inTime'
import { useTypedAddress } from '../useTypedAddress'
import { type Degrees, type MapPlace, offMap, type PickedPlace, pointOf } from './mapRecords'

interface Point {
  lat?: Degrees
  lon?: Degrees
}

/** Whether a record has its own position, not `unknownPlace`, which stands for a whole region. */
function isTold(at: LonLat) {
  const { longitude, latitude } = settings.unknownPlace
  return kilometresBetween(at, [longitude, latitude]) > 1
}

/**
 * Connects an address field with the map on which the user marks its position. `point` is that position, GCJ-02 unless
 * `wgs84` is set. While it is unknown, the map opens at `near`.
 */
export function useAddressOnMap(
  address: Ref<string>,
  point: () => Point,
  { near = point, wgs84 = false } = {},
) {
  const { isTyped, type, follow } = useTypedAddress(address)
  const marked = ref(false)
  /** Whether a typed address names another place than the point. */
  const unmarked = computed(() => isTyped.value && !marked.value)
  function isPlaced() {
    const at = pointOf(point().lon, point().lat)
    return !unmarked.value && !!at && isTold(at)
  }

  const found = shallowRef<MapPlace>()
  async function find(text: string) {
    const reply = await getLocationByAddress(text).catch(console.info)
    const at = pointOf(reply?.data?.location?.lon, reply?.data?.location?.lat)
    if (!at) return
    const [longitude, latitude] = wgs84 ? at : offMap(at)
    found.value = { longitude, latitude, address: text }
  }

  const start = computed<MapPlace>(() => {
    if (isPlaced()) return { latitude: point().lat, longitude: point().lon, address: address.value }
    if (address.value && found.value?.address === address.value) return found.value
    return { latitude: near().lat, longitude: near().lon }
  })

  const picking = ref(false)
  const finding = ref(false)
  async function openMap() {
    if (finding.value) return
    if (address.value && !isPlaced() && found.value?.address !== address.value) {
      const stillHere = rememberPage()
      finding.value = true
      await inTime(find(address.value))
      finding.value = false
      if (!stillHere()) return
    }
    picking.value = true
  }

  function typeAddress(text: string) {
    marked.value = false
    type(text)
  }

  function mark({ address: there, lat: latitude, lon: longitude }: PickedPlace) {
    marked.value = true
    found.value = { latitude, longitude, address: follow(there) }
  }

  return { start, picking, finding, openMap, unmarked, typeAddress, mark }
}
