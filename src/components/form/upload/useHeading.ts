import { onMounted, onUnmounted, ref } from 'vue'
import { compass } from '@/device/compass'

const names = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

/** Returns the name of a heading in degrees, such as "东北"; empty without a heading. */
export function getDirectionName(degrees: number | null | undefined) {
  if (typeof degrees !== 'number') return ''
  return names[Math.round((degrees % 360) / 45) % names.length] ?? ''
}

/** The latest compass heading while the component is mounted; null until the first reading. */
export function useHeading() {
  const heading = ref<number | null>(null)
  let compassWatch: Promise<(() => void) | void> | undefined
  onMounted(() => {
    compassWatch = compass.watch((degrees) => (heading.value = degrees)).catch(console.warn)
  })
  // The compass may start after the component has unmounted: its listener must still be removed.
  onUnmounted(() => compassWatch?.then((end) => end?.()))
  return heading
}
