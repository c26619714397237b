import { computed, type MaybeRefOrGetter, type Ref, toValue } from 'vue'
import { useInView } from './useInView'

/**
 * Autoplay interval of a carousel, in ms. It is 0, which stops autoplay, while the carousel isn't visible and for users
 * who prefer reduced motion.
 */
export function useAutoplayInterval(
  element: Readonly<Ref<Element | null>>,
  pauseMs: MaybeRefOrGetter<number>,
) {
  const inView = useInView(element)
  const prefersReducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches
  return computed(() => (inView.value && !prefersReducedMotion ? toValue(pauseMs) : 0))
}
