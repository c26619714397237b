import { computed, readonly, ref, watch } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { getErrorMessage } from '@/api/people/accountCalls'
import { toast } from '@/app/messages'
import { lastingStorage } from '@/device/storage'

/**
 * Countdown until another SMS code can be requested. It continues while the page is closed and after a logout, so that
 * neither allows an earlier request.
 */
export function useSmsCountdown(name: string, waitSeconds = 60) {
  const key = `sms.${name}`
  const secondsLeft = ref(getSecondsLeft())
  const isRunning = computed(() => secondsLeft.value > 0)
  watch(
    isRunning,
    (runs, _, onEnd) => {
      if (!runs) return
      const timer = setInterval(() => (secondsLeft.value = getSecondsLeft()), 1000)
      onEnd(() => clearInterval(timer))
    },
    { immediate: true },
  )

  /** Returns the seconds left; 0 if they exceed `waitSeconds`, because the phone's clock has then been set back. */
  function getSecondsLeft() {
    const seconds = Math.ceil(((lastingStorage.get<number>(key) ?? 0) - Date.now()) / 1000)
    return seconds > waitSeconds ? 0 : Math.max(0, seconds)
  }

  function start() {
    lastingStorage.set(key, Date.now() + waitSeconds * 1000)
    secondsLeft.value = waitSeconds
  }

  const isRequesting = ref(false)
  // A toast doesn't block the page, so the user can continue with the form.
  const showToast = (text: string) => toast(text, { duration: 2000 })

  /** Requests a code and shows the result as a toast. The countdown starts only if a code was sent. */
  async function requestCode(send: () => Promise<ApiReply | undefined>) {
    if (isRequesting.value || secondsLeft.value) return
    isRequesting.value = true
    const reply = await send().catch(() => undefined)
    isRequesting.value = false
    if (reply?.code !== 200) return showToast(getErrorMessage(reply))
    start()
    showToast('验证码已发送!')
  }

  return { secondsLeft, isRunning, isRequesting: readonly(isRequesting), start, requestCode }
}
