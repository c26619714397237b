import { computed, shallowRef } from 'vue'
import type { ApiReply } from '@/api/request'
import { onPageShow } from '@/app/page'

export type RecordState = 'loading' | 'loaded' | 'missing' | 'failed' | 'login'

/**
 * One record that a page shows. It loads when the page shows, and again on each return:
 * then what stands there stays until the answer has come. With `once` a return asks again only
 * for what is missing.
 */
export function useRecord<Data extends object>(
  call: () => Promise<Pick<ApiReply<Data | null>, 'code' | 'data'>>,
  { once = false } = {},
) {
  const record = shallowRef<Data>()
  const outcome = shallowRef<RecordState>('loading')
  let question = 0

  async function load() {
    const asked = ++question
    const reply = await call().catch(() => undefined)
    if (asked !== question) return
    if (reply?.code === 200) {
      record.value = reply.data ?? undefined
      outcome.value = reply.data ? 'loaded' : 'missing'
    } else if (!record.value) {
      const refused = reply?.code === 401 ? 'login' : 'missing'
      outcome.value = reply ? refused : 'failed'
    }
  }

  const retry = () => {
    outcome.value = 'loading'
    return load()
  }

  onPageShow(() => (once && record.value ? undefined : load()))
  return { record, state: computed(() => outcome.value), load, retry }
}
