import { onBeforeUnmount, onMounted, type Ref } from 'vue'

/** Calls `onResize` when the component is mounted, and whenever the element's size changes. */
export function useResize(element: Readonly<Ref<HTMLElement | null>>, onResize: () => void) {
  const observer = new ResizeObserver(onResize)
  onMounted(() => {
    onResize()
    if (element.value) observer.observe(element.value)
  })
  onBeforeUnmount(() => observer.disconnect())
}
