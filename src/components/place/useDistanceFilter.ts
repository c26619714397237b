import { computed, shallowRef } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { askPermission } from './askPermission'
import { locateDevice } from './locateDevice'

/**
 * Narrows a list to what lies around the device. `asked` is what its call takes: the device's place
 * (GCJ-02) goes along once a distance was chosen.
 */
export function useDistanceFilter() {
  const asked = shallowRef<{ distance: string; jd: number | ''; wd: number | '' }>({
    distance: '',
    jd: '',
    wd: '',
  })

  let latest = 0
  async function choose(distance: string) {
    const own = ++latest
    const stillHere = rememberPage()
    if (!distance) return void (asked.value = { ...asked.value, distance })
    // Asked for anew: the place that the app knows may be that of another day.
    const here = (await askPermission('position'))
      ? await loadingWhile('正在定位', locateDevice).catch(console.info)
      : undefined
    // He has chosen otherwise meanwhile.
    if (own !== latest) return
    // Without a place, the server would take everything as near.
    if (!here) return stillHere() ? toast('没能获取您的位置，请稍后再试') : undefined
    asked.value = { distance, jd: here.lon, wd: here.lat }
  }

  const distance = computed({
    get: () => asked.value.distance,
    set: (next) => void choose(next),
  })
  return { asked, distance }
}
