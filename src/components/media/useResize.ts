import { onBeforeUnmount, onMounted, type Ref } from 'vue'

/** Runs when the element is on the screen, and whenever its size changes. */
export function useResize(element: Readonly<Ref<HTMLElement | null>>, resized: () => void) {
  const observer = new ResizeObserver(resized)
  onMounted(() => {
    resized()
    if (element.value) observer.observe(element.value)
  })
  onBeforeUnmount(() => observer.disconnect())
}
