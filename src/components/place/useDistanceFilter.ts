import { computed, shallowRef } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { position } from '@/device/position'
import { useUserStore } from '@/store/useUserStore'
import { askPermission } from './askPermission'

/**
 * Narrows a list to what lies around the device. `asked` is what its call takes: the device's place
 * (GCJ-02) goes along once a distance was chosen.
 */
export function useDistanceFilter() {
  const user = useUserStore()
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
      ? await loadingWhile('正在定位', () => position.get('gcj02')).catch(console.info)
      : undefined
    // He has chosen otherwise meanwhile.
    if (own !== latest) return
    // Without a place, the server would take everything as near.
    if (!here) return stillHere() ? toast('没能获取您的位置，请稍后再试') : undefined
    const { lon: jd, lat: wd } = here
    user.setLocation({ lon: jd, lat: wd })
    asked.value = { distance, jd, wd }
  }

  const distance = computed({
    get: () => asked.value.distance,
    set: (next) => void choose(next),
  })
  return { asked, distance }
}
