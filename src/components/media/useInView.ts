import { computed, type Ref, ref, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'

/** Shared by all elements, because a long list can have a thousand pictures. */
let observer: IntersectionObserver | undefined
const visibilityByElement = new WeakMap<Element, Ref<boolean>>()

/** Returns whether an element is visible. Animations and videos use it to stop while hidden, which saves battery. */
export function useInView(element: Readonly<Ref<Element | null>>) {
  const isOnScreen = ref(false)
  const isPageVisible = ref(false)
  onPageShow(() => (isPageVisible.value = true))
  onPageHide(() => (isPageVisible.value = false))

  function observe(
    observedElement: Element | null,
    _: unknown,
    onCleanup: (end: () => void) => void,
  ) {
    isOnScreen.value = false
    if (!observedElement) return
    observer ??= new IntersectionObserver((changes) => {
      for (const { target, isIntersecting } of changes)
        visibilityByElement.get(target)!.value = isIntersecting
    })
    visibilityByElement.set(observedElement, isOnScreen)
    observer.observe(observedElement)
    onCleanup(() => observer?.unobserve(observedElement))
  }
  watch(element, observe, { flush: 'post', immediate: true })

  return computed(() => isOnScreen.value && isPageVisible.value)
}
