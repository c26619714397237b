import { watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import type { SamplePoint } from '@/api/survey/soilCensusCalls'
import { useSuggestion } from '@/components/form/useSuggestion'
import { isSamePlace, pointOf, rounded } from '@/components/place/map/mapRecords'
import { type LonLat, wgs84_to_gcj02 } from '@/utils/coordinates'
import { inTime } from '@/utils/inTime'
import { wait } from '@/utils/wait'

/** Whoever types coordinates has ended after such a pause, in ms. */
const pause = 1000

/** Each sample point has an address of its own: none until that has come, or while the geocoder is silent. */
export function usePointAddress(point: SamplePoint) {
  const suggest = useSuggestion(point, 'jd', 'wd', 'address')
  const coordinates = () => pointOf(point.jd, point.wd)
  let search: Promise<unknown> = Promise.resolve()

  /** Whoever takes back what he has typed gets the register's own address again, and not the geocoder's. */
  const known: { at: LonLat; address: string }[] = []
  watch(
    () => point.address,
    (address) => {
      const at = coordinates()
      if (address && at) known.unshift({ at, address })
    },
    { immediate: true },
  )

  const find = () =>
    suggest(async () => {
      const found = await getAddressByLocation(...wgs84_to_gcj02(...coordinates()!))
      return found.formatted_address ? { address: found.formatted_address } : undefined
    })

  /** Takes a point from a map, WGS-84. */
  function mark({ jd, wd }: Pick<SamplePoint, 'jd' | 'wd'>) {
    const marked = pointOf(jd, wd)
    if (!marked) return
    if (!isSamePlace(marked, coordinates())) point.address = ''
    const [lon, lat] = rounded(marked)
    Object.assign(point, { jd: lon.toFixed(6), wd: lat.toFixed(6) })
    search = find()
  }

  async function findTyped() {
    const typed = String(coordinates())
    await wait(pause)
    if (coordinates() && String(coordinates()) === typed) await find()
  }

  /** The user has typed other coordinates. */
  function retype() {
    point.address = known.find(({ at }) => isSamePlace(at, coordinates()))?.address ?? ''
    search = point.address ? Promise.resolve() : findTyped()
  }

  return { mark, retype, settled: () => inTime(search) }
}
