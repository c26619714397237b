import { watch } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import type { SamplePoint } from '@/api/survey/soilCensusCalls'
import { useSuggestion } from '@/components/form/useSuggestion'
import { isSamePlace, pointOf, rounded } from '@/components/place/map/mapRecords'
import { type LonLat, wgs84_to_gcj02 } from '@/utils/coordinates'
import { inTime } from '@/utils/inTime'
import { wait } from '@/utils/wait'

/** Delay after the last change of the coordinates before their address is requested, in ms. */
const pause = 1000

/**
 * Looks up the address of a sample point. After a change of place, the address is empty until the geocoder responds.
 */
export function usePointAddress(point: SamplePoint) {
  const suggest = useSuggestion(point, 'jd', 'wd', 'address')
  const coordinates = () => pointOf(point.jd, point.wd)
  let search: Promise<unknown> = Promise.resolve()

  /**
   * Addresses by their coordinates. If the user restores earlier coordinates, the stored address returns, not the
   * geocoder's.
   */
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

  /** Sets the position from a map, WGS-84, and looks up its address. */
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

  /** Called after the user has typed other coordinates. */
  function retype() {
    point.address = known.find(({ at }) => isSamePlace(at, coordinates()))?.address ?? ''
    search = point.address ? Promise.resolve() : findTyped()
  }

  return { mark, retype, settled: () => inTime(search) }
}
