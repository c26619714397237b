import { computed, type Ref, ref, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'

/** One observer for each margin, because a long list can have a thousand pictures. */
const observers = new Map<string, IntersectionObserver>()
const visibilityByElement = new WeakMap<Element, Ref<boolean>>()

/** Returns whether an element is visible. Animations and videos use it to stop while hidden, which saves battery. */
export function useInView(element: Readonly<Ref<Element | null>>) {
  const isOnScreen = useOnScreen(element)
  const isPageVisible = ref(false)
  onPageShow(() => (isPageVisible.value = true))
  onPageHide(() => (isPageVisible.value = false))
  return computed(() => isOnScreen.value && isPageVisible.value)
}

/**
 * Returns whether an element is within the visible part of its page, even if another page covers it. `margin`: how far
 * above or below that part it may be, as a CSS length or a percentage of the screen's height.
 */
export function useOnScreen(element: Readonly<Ref<Element | null>>, margin = '0px') {
  const isOnScreen = ref(false)

  function observe(
    observedElement: Element | null,
    _: unknown,
    onCleanup: (end: () => void) => void,
  ) {
    isOnScreen.value = false
    if (!observedElement) return
    const observer = observers.get(margin) ?? createObserver(margin)
    visibilityByElement.set(observedElement, isOnScreen)
    observer.observe(observedElement)
    onCleanup(() => observer.unobserve(observedElement))
  }
  watch(element, observe, { flush: 'post', immediate: true })

  return isOnScreen
}

function createObserver(margin: string) {
  const observer = new IntersectionObserver(
    (changes) => {
      for (const { target, isIntersecting } of changes)
        visibilityByElement.get(target)!.value = isIntersecting
    },
    // A page scrolls inside of the screen, so that `rootMargin` has no effect.
    { scrollMargin: `${margin} 0px` },
  )
  observers.set(margin, observer)
  return observer
}
