import { computed, onScopeDispose, ref } from 'vue'
import { refusalOf } from '@/api/account'
import type { ApiReply } from '@/api/request'
import { hideLoading, msg, showLoading } from '@/app/messages'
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

  function start() {
    lastingStorage.set(key, Date.now() + length * 1000)
    left.value = length
  }

  let asking = false

  /** Has the server send a code, and says what came of it. Only a code that was sent counts. */
  async function ask(send: () => Promise<ApiReply | undefined>) {
    if (asking || left.value) return
    asking = true
    showLoading('正在获取验证码')
    const reply = await send().catch(() => undefined)
    hideLoading()
    asking = false
    if (reply?.code !== 200) return msg(refusalOf(reply))
    start()
    msg('验证码已发送!')
  }

  return { left, running: computed(() => left.value > 0), start, ask }
}

const secondsTo = (end: number) => Math.max(0, Math.ceil((end - Date.now()) / 1000))
