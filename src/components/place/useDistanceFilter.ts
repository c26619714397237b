import { computed, shallowRef } from 'vue'
import { loadingWhile, toast } from '@/app/messages'
import { locateDevice } from './locateDevice'
import { askPermission } from './askPermission'
import { useUserStore } from '@/store/useUserStore'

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

  async function choose(distance: string) {
    // Without a place, the server would take everything as near.
    if (distance && !user.location && (await askPermission('position')))
      await loadingWhile('正在定位', locateDevice).catch(console.info)
    if (distance && !user.location) return toast('没能获取您的位置，请稍后再试')
    const { lon: jd = '', lat: wd = '' } = user.location ?? {}
    asked.value = { distance, jd, wd }
  }

  const distance = computed({
    get: () => asked.value.distance,
    set: (next) => void choose(next),
  })
  return { asked, distance }
}
