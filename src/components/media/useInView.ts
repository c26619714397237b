import { computed, type Ref, ref, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'

/** One observer for all elements, because a long list can have a thousand pictures. */
let observer: IntersectionObserver | undefined
const onScreen = new WeakMap<Element, Ref<boolean>>()

/** Whether the user can see an element. Hidden animations would drain the battery. */
export function useInView(element: Readonly<Ref<Element | null>>) {
  const inside = ref(false)
  const pageShows = ref(false)
  onPageShow(() => (pageShows.value = true))
  onPageHide(() => (pageShows.value = false))

  function observe(watched: Element | null, _: unknown, onGone: (end: () => void) => void) {
    inside.value = false
    if (!watched) return
    observer ??= new IntersectionObserver((changes) => {
      for (const { target, isIntersecting } of changes) onScreen.get(target)!.value = isIntersecting
    })
    onScreen.set(watched, inside)
    observer.observe(watched)
    onGone(() => observer?.unobserve(watched))
  }
  watch(element, observe, { flush: 'post', immediate: true })

  return computed(() => inside.value && pageShows.value)
}
