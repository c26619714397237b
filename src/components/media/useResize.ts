import { onBeforeUnmount, onMounted, type Ref } from 'vue'

/** Calls `resized` when the component is mounted and whenever the element's size changes. */
export function useResize(element: Readonly<Ref<HTMLElement | null>>, resized: () => void) {
  const observer = new ResizeObserver(resized)
  onMounted(() => {
    resized()
    if (element.value) observer.observe(element.value)
  })
  onBeforeUnmount(() => observer.disconnect())
}
