import { computed, shallowRef } from 'vue'
import { lookUp } from '@/api/client/call'
import type { ApiReply } from '@/api/client/request'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/pageHooks'

export type RecordState = 'loading' | 'loaded' | 'missing' | 'failed' | 'login'

/**
 * One record that a page shows. It loads when the page shows, and a return asks again only for what is missing.
 * With `reloadOnShow` each return asks anew: what stands there stays until the answer has come. `of` tells whose
 * record it is, where that can change while the page lives: what belongs to another goes at once, and never stands
 * there while the next is loading.
 */
export function useRecord<Data extends object>(
  call: () => Promise<Pick<ApiReply<Data | null>, 'code' | 'data'> & { msg?: string | null }>,
  { reloadOnShow = false, of }: { reloadOnShow?: boolean; of?: () => unknown } = {},
) {
  const record = shallowRef<Data>()
  const outcome = shallowRef<RecordState>('loading')
  const refusal = shallowRef<string>()
  let question = 0
  let owner = of?.()
  const isOthers = () => owner !== of?.()

  async function load() {
    const asked = ++question
    if (isOthers()) {
      owner = of?.()
      record.value = undefined
      outcome.value = 'loading'
    }
    const reply = await lookUp(call).catch(() => undefined)
    if (asked !== question) return
    refusal.value = reply?.msg || undefined
    if (reply?.code === 200 && reply.data) {
      record.value = reply.data
      // Whoever accepts it may have learnt only now whose it is.
      owner = of?.()
      outcome.value = 'loaded'
    } else if (reply && (reply.code === 200 || saysGone(reply.msg))) {
      record.value = undefined
      outcome.value = 'missing'
    } else if (record.value) outcome.value = 'loaded'
    else outcome.value = reply?.code === 401 ? 'login' : 'failed'
  }

  const retry = () => {
    outcome.value = 'loading'
    return load()
  }

  onPageShow(() => (reloadOnShow || !record.value || isOthers()) && load())
  onNetworkBack(() => outcome.value === 'failed' && retry())
  return {
    record,
    state: computed(() => outcome.value),
    /** Why the server doesn't give it, in its own words: a record under review, say, is shown to its owner alone. */
    refusal,
    load,
    retry,
  }
}

/** The server has no code of its own for a record that is gone: its words tell, as "记录不存在或已被删除". */
export const saysGone = (words: string | null | undefined) =>
  /不存在|已.{0,2}(?:删除|下架)/.test(words ?? '')
