import { onBeforeUnmount, onMounted, ref, type ShallowRef } from 'vue'

/** Whether any of an element is on the screen. What moves elsewhere costs the phone's battery, and nobody sees it. */
export function useInView(element: Readonly<ShallowRef<Element | null>>) {
  const inView = ref(false)
  const observer = new IntersectionObserver((changes) => {
    inView.value = !!changes.at(-1)?.isIntersecting
  })
  onMounted(() => element.value && observer.observe(element.value))
  onBeforeUnmount(() => observer.disconnect())
  return inView
}
