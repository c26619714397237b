import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { toast } from '@/app/messages'
import { position } from '@/device/position'
import { type Degrees, pointOf } from '../mapRecords'
import { areaName, nationwide } from './placeSearch'

const locating = '定位中...'
const noPosition = '获取位置失败，请检查是否开启授权'

/** Area in which a map's search looks: the city around a place (GCJ-02) or the whole country. */
export function useSearchScope(given: () => { lat: Degrees; lng: Degrees } | undefined) {
  /** Point that results should be near. */
  const reference = shallowRef({ lat: 0, lng: 0 })
  const city = shallowRef(locating)
  /** The user's choice stays, whatever city is found. */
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

  /** Uses the device's position if no place is given. */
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

  /** Moves to an area that the user searched for: from now on results are near it. */
  function moveToArea(lng: number, lat: number, name: string) {
    endFollowing()
    chosen.value = undefined
    return findCity(lng, lat, name)
  }

  /** Returns false if the user chose to locate the device again. */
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
    /** Name of the scope to pass to the search. */
    area: computed(() => (scope.value === locating ? nationwide : scope.value)),
    moveToArea,
    changeScope,
  }
}
