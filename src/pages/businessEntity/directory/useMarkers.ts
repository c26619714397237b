import { reactive, shallowRef } from 'vue'
import type { Rows } from '@/api/client/request'
import { type EntityPoint, getNearbyEntities } from '@/api/people/businessEntityCalls'
import { getEntityMarks, type MapExtent } from '@/api/place/mapMarkCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { useRetry } from '@/app/useRetry'
import { useUserStore } from '@/store/useUserStore'

interface MarkerFilters {
  /** Entity type; empty for all. */
  xz: string
  /** "orderLx": most viewed first. */
  sort: '' | 'orderLx'
}

/**
 * Loads the markers of business entities for a map. The first request searches near the device, unless the user has
 * chosen a city; all others search the visible area of the map, with the type and sort order that the user has selected.
 */
export function useMarkers(getFilters: () => MarkerFilters, hasChosenCity = () => false) {
  const user = useUserStore()
  const rows = shallowRef<EntityPoint[]>([])
  const total = shallowRef(0)
  const failed = shallowRef(false)
  let isFirstRequest = true
  let visibleArea: MapExtent | [] = []
  let city = '中国'
  let lastRequestId = 0

  async function loadNearby() {
    const { lon: jd = '', lat: wd = '' } = user.location ?? {}
    const reply = await getNearbyEntities({ jd, wd })
    const { xz } = getFilters()
    // This response contains entities of all types, so the type filter is applied here.
    if (!xz || reply.code !== 200 || !reply.data) return reply
    const rows = reply.data.rows.filter((row) => String(row.xz) === xz)
    return { ...reply, data: { ...reply.data, rows, total: rows.length } }
  }

  function requestMarkers() {
    const isNearDevice = isFirstRequest && !hasChosenCity()
    isFirstRequest = false
    return isNearDevice
      ? loadNearby()
      : getEntityMarks({ pageSize: 20, range: visibleArea, city, ...getFilters() })
  }

  /** Loads the markers. `extent` is the map's visible area. A missing or empty parameter keeps its previous value. */
  async function load(extent?: MapExtent, cityName?: string) {
    if (extent) visibleArea = extent
    if (cityName) city = cityName
    const requestId = ++lastRequestId
    failed.value = false
    const reply = await loadingWhile('加载中', requestMarkers).catch(() => undefined)
    // Another request has been sent meanwhile, for example because the user has moved the map.
    if (requestId !== lastRequestId) return
    // An error response has no data.
    const result = reply?.data as Rows<EntityPoint> | null | undefined
    failed.value = !result
    if (!result) return
    rows.value = result.rows
    total.value = result.total
  }

  useRetry(
    () => (failed.value ? 'failed' : 'loaded'),
    () => load(),
  )
  return reactive({ rows, total, failed, load })
}
