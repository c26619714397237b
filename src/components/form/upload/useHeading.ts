import { onMounted, onUnmounted, ref } from 'vue'
import { compass } from '@/device/compass'

const directionNames = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

/** Returns the name of a heading in degrees, such as "东北"; empty without a heading. */
export function getDirectionName(degrees: number | null | undefined) {
  if (typeof degrees !== 'number') return ''
  return directionNames[Math.round((degrees % 360) / 45) % directionNames.length] ?? ''
}

/** Returns the latest compass heading in degrees; null until the first reading. Stops when the component unmounts. */
export function useHeading() {
  const heading = ref<number | null>(null)
  let compassWatch: Promise<(() => void) | void> | undefined
  onMounted(() => {
    compassWatch = compass.watch((degrees) => (heading.value = degrees)).catch(console.warn)
  })
  // The compass may start after the component has unmounted: its listener must still be removed.
  onUnmounted(() => compassWatch?.then((stopWatch) => stopWatch?.()))
  return heading
}
