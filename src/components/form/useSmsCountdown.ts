import { computed, readonly, ref, watch } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { getErrorMessage } from '@/api/people/accountCalls'
import { toast } from '@/app/messages'
import { lastingStorage } from '@/device/storage'

/**
 * Seconds until another SMS code may be requested. The countdown continues while the page is closed and after a logout,
 * because the server's does too.
 */
export function useSmsCountdown(name: string, waitSeconds = 60) {
  const key = `sms.${name}`
  const left = ref(secondsLeft())
  const running = computed(() => left.value > 0)
  watch(
    running,
    (runs, _, onEnd) => {
      if (!runs) return
      const timer = setInterval(() => (left.value = secondsLeft()), 1000)
      onEnd(() => clearInterval(timer))
    },
    { immediate: true },
  )

  /** Returns 0 if the phone's clock has been set back since: the wait is never longer than `waitSeconds`. */
  function secondsLeft() {
    const seconds = Math.ceil(((lastingStorage.get<number>(key) ?? 0) - Date.now()) / 1000)
    return seconds > waitSeconds ? 0 : Math.max(0, seconds)
  }

  function start() {
    lastingStorage.set(key, Date.now() + waitSeconds * 1000)
    left.value = waitSeconds
  }

  const asking = ref(false)
  // Doesn't block the page: the user continues with the form meanwhile.
  const showToast = (text: string) => toast(text, { duration: 2000 })

  /** Requests a code and shows the result as a toast. The countdown starts only if a code was sent. */
  async function ask(send: () => Promise<ApiReply | undefined>) {
    if (asking.value || left.value) return
    asking.value = true
    const reply = await send().catch(() => undefined)
    asking.value = false
    if (reply?.code !== 200) return showToast(getErrorMessage(reply))
    start()
    showToast('验证码已发送!')
  }

  return { left, running, asking: readonly(asking), start, ask }
}
