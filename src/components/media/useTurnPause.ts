import { computed, type MaybeRefOrGetter, type Ref, toValue } from 'vue'
import { useInView } from './useInView'

/**
 * Autoplay interval of a carousel, in ms. It is 0, which stops autoplay, while the carousel isn't visible and for users
 * who prefer reduced motion.
 */
export function useTurnPause(
  element: Readonly<Ref<Element | null>>,
  pause: MaybeRefOrGetter<number>,
) {
  const inView = useInView(element)
  const still = matchMedia('(prefers-reduced-motion: reduce)').matches
  return computed(() => (inView.value && !still ? toValue(pause) : 0))
}
