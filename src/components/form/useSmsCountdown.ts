import { computed, readonly, ref, watch } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { refusalOf } from '@/api/people/accountCalls'
import { toast } from '@/app/messages'
import { lastingStorage } from '@/device/storage'

/**
 * Seconds until another SMS code may be asked for. It runs on while its page is closed,
 * and over a logout: the server counts as well.
 */
export function useSmsCountdown(name: string, length = 60) {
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

  /** None where the phone's clock was put back since: nobody waits longer than the whole length. */
  function secondsLeft() {
    const seconds = Math.ceil(((lastingStorage.get<number>(key) ?? 0) - Date.now()) / 1000)
    return seconds > length ? 0 : Math.max(0, seconds)
  }

  function start() {
    lastingStorage.set(key, Date.now() + length * 1000)
    left.value = length
  }

  const asking = ref(false)
  // Nothing here keeps touches from the page: people go on with the form meanwhile.
  const say = (text: string) => toast(text, { duration: 2000 })

  /** Has the server send a code, and says what came of it. Only a code that was sent counts. */
  async function ask(send: () => Promise<ApiReply | undefined>) {
    if (asking.value || left.value) return
    asking.value = true
    const reply = await send().catch(() => undefined)
    asking.value = false
    if (reply?.code !== 200) return say(refusalOf(reply))
    start()
    say('验证码已发送!')
  }

  return { left, running, asking: readonly(asking), start, ask }
}
