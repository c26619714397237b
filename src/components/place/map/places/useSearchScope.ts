import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { toast } from '@/app/messages'
import { position } from '@/device/position'
import { type Degrees, pointOf } from '../mapRecords'
import { areaName, nationwide } from './placeSearch'

const locating = '定位中...'
const noPosition = '获取位置失败，请检查是否开启授权'

/** Where a map's search looks: in the city around a place, GCJ-02, or in the whole country. */
export function useSearchScope(given: () => { lat: Degrees; lng: Degrees } | undefined) {
  /** The place that results are near to. */
  const reference = shallowRef({ lat: 0, lng: 0 })
  const city = shallowRef(locating)
  /** Stays whatever city is found meanwhile. */
  const chosen = shallowRef<string>()
  const scope = computed(
    () => chosen.value ?? (city.value === noPosition ? nationwide : city.value),
  )
  let left = false
  onScopeDispose(() => (left = true))

  const endFollowing = watch(
    () => {
      const place = given()
      return place && pointOf(place.lng, place.lat)?.join()
    },
    (point) => {
      if (!point) return locate()
      const [lon, lat] = point.split(',').map(Number)
      return findCity(lon!, lat!)
    },
    { immediate: true },
  )

  /** Without a place, the device's own position counts. */
  async function locate() {
    const asked = (reference.value = { lat: 0, lng: 0 })
    city.value = locating
    const fix = await position.get('gcj02').catch(() => undefined)
    if (left || asked !== reference.value) return
    if (fix) return findCity(fix.lon, fix.lat)
    toast(noPosition)
    city.value = noPosition
  }

  async function findCity(lng: number, lat: number, fallback = '') {
    const asked = (reference.value = { lat, lng })
    const found = await getAddressByLocation(lng, lat).catch(() => undefined)
    if (asked !== reference.value) return
    const { city: name, province, nation } = found?.addressComponent ?? {}
    city.value = found ? areaName(name || province || fallback || nation || nationwide) : noPosition
  }

  /** The user searched for an area: from now on results are near to it. */
  function moveToArea(lng: number, lat: number, name: string) {
    endFollowing()
    chosen.value = undefined
    return findCity(lng, lat, name)
  }

  /** False where the choice was to look for the position once more. */
  function changeScope(name: string) {
    const looksAgain = name === noPosition
    chosen.value = looksAgain ? undefined : name
    if (looksAgain) void locate()
    return !looksAgain
  }

  return {
    reference,
    scope,
    scopes: computed(() => [...new Set([city.value, nationwide])]),
    /** The scope's name as the search takes it. */
    area: computed(() => (scope.value === locating ? nationwide : scope.value)),
    moveToArea,
    changeScope,
  }
}
