import { reactive, shallowRef } from 'vue'
import type { Rows } from '@/api/client/request'
import { type EntityPoint, getNearbyEntities } from '@/api/people/businessEntityCalls'
import { getEntityMarks, type MapExtent } from '@/api/place/mapMarkCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { useUserStore } from '@/store/useUserStore'

interface Wanted {
  /** Entity type; empty for all. */
  xz: string
  sort: '' | 'orderLx'
}

/**
 * The entities on the map. The first ones lie around the device; from then on the map's view decides,
 * with the type and the order that the list has too.
 */
export function useMarkers(wanted: () => Wanted) {
  const user = useUserStore()
  const rows = shallowRef<EntityPoint[]>([])
  const total = shallowRef(0)
  const failed = shallowRef(false)
  let started = false
  let range: MapExtent | [] = []
  let city = '中国'
  let question = 0

  async function aroundDevice() {
    const { lon: jd = '', lat: wd = '' } = user.location ?? {}
    const reply = await getNearbyEntities({ jd, wd })
    const { xz } = wanted()
    // The server tells of all types here, though the menu may name one.
    if (!xz || reply.code !== 200) return reply
    const rows = reply.data.rows.filter((row) => String(row.xz) === xz)
    return { ...reply, data: { ...reply.data, rows, total: rows.length } }
  }

  function ask() {
    if (started) return getEntityMarks({ pageSize: 20, range, city, ...wanted() })
    started = true
    return aroundDevice()
  }

  /** `extent`, `place`: what the map shows by now, when it tells. */
  async function load(extent?: MapExtent, place?: string) {
    if (extent) range = extent
    if (place) city = place
    const asked = ++question
    const reply = await loadingWhile('加载中', ask).catch(() => undefined)
    // Whoever moves on meanwhile wants to see the newer place.
    if (asked !== question) return
    // A refusal has no data.
    const found = reply?.data as Rows<EntityPoint> | null | undefined
    failed.value = !found
    if (!found) return
    rows.value = found.rows
    total.value = found.total
  }

  return reactive({ rows, total, failed, load })
}
