import { computed, type MaybeRefOrGetter, type Ref, toValue } from 'vue'
import { useInView } from './useInView'

/**
 * Returns the autoplay interval of a carousel, in ms. It is 0, which stops autoplay, while the carousel isn't visible,
 * or if the user prefers reduced motion.
 */
export function useAutoplayInterval(
  element: Readonly<Ref<Element | null>>,
  intervalMs: MaybeRefOrGetter<number>,
) {
  const isInView = useInView(element)
  const prefersReducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches
  return computed(() => (isInView.value && !prefersReducedMotion ? toValue(intervalMs) : 0))
}
