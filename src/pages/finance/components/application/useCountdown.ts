import { onScopeDispose, ref } from 'vue'

/** Counts seconds down to 0, true also after the phone has slept. It ends with its page. */
export function useCountdown(length: number) {
  const left = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined
  const stop = () => clearInterval(timer)
  onScopeDispose(stop)

  function start() {
    stop()
    const end = Date.now() + length * 1000
    left.value = length
    timer = setInterval(() => {
      left.value = Math.max(0, Math.ceil((end - Date.now()) / 1000))
      if (!left.value) stop()
    }, 1000)
  }
  return { left, start }
}
