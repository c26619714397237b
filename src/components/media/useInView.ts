import { computed, type Ref, ref, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'

/** One observer for all elements, because a long list can have a thousand pictures. */
let observer: IntersectionObserver | undefined
const visibilityByElement = new WeakMap<Element, Ref<boolean>>()

/** Whether an element is visible, to stop hidden animations and save battery. */
export function useInView(element: Readonly<Ref<Element | null>>) {
  const isOnScreen = ref(false)
  const isPageVisible = ref(false)
  onPageShow(() => (isPageVisible.value = true))
  onPageHide(() => (isPageVisible.value = false))

  function observe(watched: Element | null, _: unknown, onCleanup: (end: () => void) => void) {
    isOnScreen.value = false
    if (!watched) return
    observer ??= new IntersectionObserver((changes) => {
      for (const { target, isIntersecting } of changes)
        visibilityByElement.get(target)!.value = isIntersecting
    })
    visibilityByElement.set(watched, isOnScreen)
    observer.observe(watched)
    onCleanup(() => observer?.unobserve(watched))
  }
  watch(element, observe, { flush: 'post', immediate: true })

  return computed(() => isOnScreen.value && isPageVisible.value)
}
