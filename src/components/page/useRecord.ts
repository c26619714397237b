import { computed, shallowRef } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/pageHooks'

export type RecordState = 'loading' | 'loaded' | 'missing' | 'failed' | 'login'

/**
 * One record that a page shows. It loads when the page shows, and again on each return:
 * then what stands there stays until the answer has come. With `once` a return asks again only
 * for what is missing.
 */
export function useRecord<Data extends object>(
  call: () => Promise<Pick<ApiReply<Data | null>, 'code' | 'data'> & { msg?: string | null }>,
  { once = false } = {},
) {
  const record = shallowRef<Data>()
  const outcome = shallowRef<RecordState>('loading')
  let question = 0

  async function load() {
    const asked = ++question
    const reply = await call().catch(() => undefined)
    if (asked !== question) return
    if (reply?.code === 200 && reply.data) {
      record.value = reply.data
      outcome.value = 'loaded'
    } else if (reply && (reply.code === 200 || saysGone(reply.msg))) {
      record.value = undefined
      outcome.value = 'missing'
    } else if (!record.value) outcome.value = reply?.code === 401 ? 'login' : 'failed'
  }

  const retry = () => {
    outcome.value = 'loading'
    return load()
  }

  onPageShow(() => (once && record.value ? undefined : load()))
  onNetworkBack(() => outcome.value === 'failed' && retry())
  return { record, state: computed(() => outcome.value), load, retry }
}

/** The server has no code of its own for a record that is gone: its words tell, as "记录不存在或已被删除". */
const saysGone = (words: string | null | undefined) =>
  /不存在|已.{0,2}(?:删除|下架)/.test(words ?? '')
