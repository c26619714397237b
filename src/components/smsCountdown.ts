import { computed, onScopeDispose, ref } from 'vue'
import { lastingStorage } from '@/device/storage'

/**
 * Seconds until another SMS code may be asked for. It runs on while its page is closed,
 * and over a logout: the server counts as well.
 */
export function useSmsCountdown(name: string, length = 60) {
  const key = `sms.${name}`
  const left = ref(secondsTo(lastingStorage.get<number>(key) ?? 0))
  const timer = setInterval(() => {
    if (left.value) left.value = secondsTo(lastingStorage.get<number>(key) ?? 0)
  }, 1000)
  onScopeDispose(() => clearInterval(timer))

  return {
    left,
    running: computed(() => left.value > 0),
    start() {
      lastingStorage.set(key, Date.now() + length * 1000)
      left.value = length
    },
  }
}

const secondsTo = (end: number) => Math.max(0, Math.ceil((end - Date.now()) / 1000))
