import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { toast } from '@/app/messages'
import { position } from '@/device/position'
import { type Degrees, pointOf } from '../mapRecords'
import { areaName, nationwide } from './placeSearch'

const locatingText = '定位中...'
const noPositionText = '获取位置失败，请检查是否开启授权'

/** Search area of a map: the city around a place (GCJ-02) or the whole country. */
export function useSearchScope(getPlace: () => { lat: Degrees; lng: Degrees } | undefined) {
  /** Point that results should be near. */
  const reference = shallowRef({ lat: 0, lng: 0 })
  const city = shallowRef(locatingText)
  /** User's choice; a found city doesn't replace it. */
  const chosenScope = shallowRef<string>()
  const scope = computed(
    () => chosenScope.value ?? (city.value === noPositionText ? nationwide : city.value),
  )
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  const endFollowing = watch(
    () => {
      const place = getPlace()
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
    city.value = locatingText
    const fix = await position.get('gcj02').catch(() => undefined)
    if (isDisposed || asked !== reference.value) return
    if (fix) return findCity(fix.lon, fix.lat)
    toast(noPositionText)
    city.value = noPositionText
  }

  async function findCity(lng: number, lat: number, fallback = '') {
    const asked = (reference.value = { lat, lng })
    const found = await getAddressByLocation(lng, lat).catch(() => undefined)
    if (asked !== reference.value) return
    const { city: name, province, nation } = found?.addressComponent ?? {}
    city.value = found
      ? areaName(name || province || fallback || nation || nationwide)
      : noPositionText
  }

  /** Moves to an area that the user searched for: from now on results are near it. */
  function moveToArea(lng: number, lat: number, name: string) {
    endFollowing()
    chosenScope.value = undefined
    return findCity(lng, lat, name)
  }

  /** Returns false if the user chose to locate the device again. */
  function changeScope(name: string) {
    const looksAgain = name === noPositionText
    chosenScope.value = looksAgain ? undefined : name
    if (looksAgain) void locate()
    return !looksAgain
  }

  return {
    reference,
    scope,
    scopes: computed(() => [...new Set([city.value, nationwide])]),
    /** Name of the scope to pass to the search. */
    area: computed(() => (scope.value === locatingText ? nationwide : scope.value)),
    moveToArea,
    changeScope,
  }
}
