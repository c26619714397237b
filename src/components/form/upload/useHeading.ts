import { onMounted, onUnmounted, ref } from 'vue'
import { compass } from '@/device/compass'

const names = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

/** The name of a heading in degrees; a missing one has none. */
export function getDirectionName(degrees: number | null | undefined) {
  if (typeof degrees !== 'number') return ''
  return names[Math.round((degrees % 360) / 45) % names.length] ?? ''
}

/** The latest heading while the component lives; null until the compass tells one. */
export function useHeading() {
  const heading = ref<number | null>(null)
  let started: Promise<(() => void) | void> | undefined
  onMounted(() => {
    started = compass.watch((degrees) => (heading.value = degrees)).catch(console.warn)
  })
  // The compass may start after the component has gone; its listener must end all the same.
  onUnmounted(() => started?.then((end) => end?.()))
  return heading
}
