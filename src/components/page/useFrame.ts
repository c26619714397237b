import { inject, type InjectionKey, onBeforeUnmount, onMounted, type Ref } from 'vue'

/** Data that a `PageFrame` provides to the components inside it. */
interface Frame {
  /** The page's scroll container. */
  scroller: Ref<HTMLElement | null>
  /** Increases when failed pictures and map tiles should load again: see `useRetry`. */
  retryCount: Readonly<Ref<number>>
}

export const frameKey: InjectionKey<Frame> = Symbol('frame')
export const useFrame = () => inject(frameKey, undefined)

/**
 * Calls `onNear` when the element comes into view, or is less than 200 px below the visible area. The returned function
 * checks again, because an element that stays there triggers no second call.
 */
export function useNearViewport(element: Readonly<Ref<HTMLElement | null>>, onNear: () => unknown) {
  let observer: IntersectionObserver | undefined
  onMounted(() => {
    observer = new IntersectionObserver(
      (changes) => {
        // A busy phone reports several changes at once. Only the last one is current.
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

/** Returns the closest scroll container around the element: that of the page or of a popup. */
function findScrollParent(element: HTMLElement | null) {
  for (let parent = element?.parentElement; parent; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent
  }
  return null
}
