import { inject, type InjectionKey, onBeforeUnmount, onMounted, type Ref } from 'vue'

/** What a `PageFrame` provides to the components inside it. */
interface Frame {
  scroller: Ref<HTMLElement | null>
}

export const frameKey: InjectionKey<Frame> = Symbol('frame')
export const useFrame = () => inject(frameKey, undefined)

/**
 * Calls `onNear` when the element is at most 200 px below the visible area. The returned function checks again, in case
 * the element has been there all along.
 */
export function useNearViewport(element: Readonly<Ref<HTMLElement | null>>, onNear: () => unknown) {
  let observer: IntersectionObserver | undefined
  onMounted(() => {
    observer = new IntersectionObserver(
      (changes) => {
        // A busy phone reports several changes at once; the last one counts.
        if (changes.at(-1)?.isIntersecting) onNear()
      },
      { root: findScrollParent(element.value), rootMargin: '0px 0px 200px' },
    )
    if (element.value) observer.observe(element.value)
  })
  onBeforeUnmount(() => observer?.disconnect())
  return () => {
    if (!element.value) return
    observer?.unobserve(element.value)
    observer?.observe(element.value)
  }
}

/** Returns the list's scroll container, which may be in a popup. */
function findScrollParent(element: HTMLElement | null) {
  for (let parent = element?.parentElement; parent; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent
  }
  return null
}
