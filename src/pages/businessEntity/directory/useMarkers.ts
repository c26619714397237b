import { reactive, shallowRef } from 'vue'
import type { Rows } from '@/api/client/request'
import { type EntityPoint, getNearbyEntities } from '@/api/people/businessEntityCalls'
import { getEntityMarks, type MapExtent } from '@/api/place/mapMarkCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { useUserStore } from '@/store/useUserStore'

interface MarkerFilters {
  /** Entity type; empty for all. */
  xz: string
  sort: '' | 'orderLx'
}

/**
 * The entities on the map. The first request finds those near the device; later ones use the map's view, with the type
 * and order selected for the list.
 */
export function useMarkers(wanted: () => MarkerFilters) {
  const user = useUserStore()
  const rows = shallowRef<EntityPoint[]>([])
  const total = shallowRef(0)
  const failed = shallowRef(false)
  let started = false
  let range: MapExtent | [] = []
  let city = '中国'
  let lastRequestId = 0

  async function loadNearby() {
    const { lon: jd = '', lat: wd = '' } = user.location ?? {}
    const reply = await getNearbyEntities({ jd, wd })
    const { xz } = wanted()
    // This response contains all types, so the selected one is filtered here.
    if (!xz || reply.code !== 200) return reply
    const rows = reply.data.rows.filter((row) => String(row.xz) === xz)
    return { ...reply, data: { ...reply.data, rows, total: rows.length } }
  }

  function requestMarkers() {
    if (started) return getEntityMarks({ pageSize: 20, range, city, ...wanted() })
    started = true
    return loadNearby()
  }

  /** `extent`, `place`: the map's current view and its name, if known. */
  async function load(extent?: MapExtent, place?: string) {
    if (extent) range = extent
    if (place) city = place
    const requestId = ++lastRequestId
    const reply = await loadingWhile('加载中', requestMarkers).catch(() => undefined)
    // The user has moved the map meanwhile: a newer request is under way.
    if (requestId !== lastRequestId) return
    // A refusal has no data.
    const result = reply?.data as Rows<EntityPoint> | null | undefined
    failed.value = !result
    if (!result) return
    rows.value = result.rows
    total.value = result.total
  }

  return reactive({ rows, total, failed, load })
}
