import { computed, type MaybeRefOrGetter, type Ref, toValue } from 'vue'
import { useInView } from './useInView'

/**
 * How long each slide stays where slides change by themselves, in ms. It is 0, which lets them stand still, while
 * nobody sees them, and for people who want no motion.
 */
export function useTurnPause(
  element: Readonly<Ref<Element | null>>,
  pause: MaybeRefOrGetter<number>,
) {
  const inView = useInView(element)
  const still = matchMedia('(prefers-reduced-motion: reduce)').matches
  return computed(() => (inView.value && !still ? toValue(pause) : 0))
}
