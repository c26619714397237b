import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { toast } from '@/app/messages'
import { position } from '@/device/position'
import { type Degrees, pointOf } from '../mapRecords'
import { nationwide, toSearchArea } from './placeSearch'

const locatingText = '定位中...'
const noPositionText = '获取位置失败，请检查是否开启授权'

/** Search area of a map's search bar: the city around a place (GCJ-02), or the whole country. */
export function useSearchScope(getPlace: () => { lat: Degrees; lng: Degrees } | undefined) {
  /** If several regions have the searched name, the one closest to this point is used. */
  const referencePoint = shallowRef({ lat: 0, lng: 0 })
  const city = shallowRef(locatingText)
  /** The scope that the user has chosen. It takes precedence over the city around the place. */
  const chosenScope = shallowRef<string>()
  const scope = computed(
    () => chosenScope.value ?? (city.value === noPositionText ? nationwide : city.value),
  )
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  const stopFollowing = watch(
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

  /** Finds the city around the device. */
  async function locate() {
    const requestedPoint = (referencePoint.value = { lat: 0, lng: 0 })
    city.value = locatingText
    const fix = await position.get('gcj02').catch(() => undefined)
    if (isDisposed || requestedPoint !== referencePoint.value) return
    if (fix) return findCity(fix.lon, fix.lat)
    toast(noPositionText)
    city.value = noPositionText
  }

  async function findCity(lng: number, lat: number, fallback = '') {
    const requestedPoint = (referencePoint.value = { lat, lng })
    const addressReply = await getAddressByLocation(lng, lat).catch(() => undefined)
    if (requestedPoint !== referencePoint.value) return
    const { city: name, province, nation } = addressReply?.addressComponent ?? {}
    city.value = addressReply
      ? toSearchArea(name || province || fallback || nation || nationwide)
      : noPositionText
  }

  /** Changes the scope to the city at a searched area's coordinates. From now on, it no longer follows the place. */
  function moveToArea(lng: number, lat: number, name: string) {
    stopFollowing()
    chosenScope.value = undefined
    return findCity(lng, lat, name)
  }

  /**
   * Applies the scope that the user has chosen. After a failure, the list offers the error text instead of a city:
   * choosing it locates the device again and returns false.
   */
  function changeScope(name: string) {
    const isRetry = name === noPositionText
    chosenScope.value = isRetry ? undefined : name
    if (isRetry) void locate()
    return !isRetry
  }

  return {
    referencePoint,
    scope,
    scopes: computed(() => [...new Set([city.value, nationwide])]),
    /** The scope as the search expects it: the whole country while the city is unknown. */
    searchArea: computed(() => (scope.value === locatingText ? nationwide : scope.value)),
    moveToArea,
    changeScope,
  }
}
