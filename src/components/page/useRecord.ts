import { computed, shallowRef } from 'vue'
import { readWithRetry } from '@/api/client/call'
import type { ApiReply } from '@/api/client/request'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/pageHooks'

export type RecordState = 'loading' | 'loaded' | 'missing' | 'failed' | 'login'

/**
 * Loads the record that a page shows. When the user returns to the page, it is loaded again only if it is missing. With
 * `reloadOnShow` it reloads on each return, and the old record stays until the response arrives. `of` returns the
 * record's owner, if the owner can change while the page exists: the previous owner's record is then removed at once,
 * before the next one loads.
 */
export function useRecord<Data extends object>(
  call: () => Promise<Pick<ApiReply<Data | null>, 'code' | 'data'> & { msg?: string | null }>,
  { reloadOnShow = false, of }: { reloadOnShow?: boolean; of?: () => unknown } = {},
) {
  const record = shallowRef<Data>()
  const outcome = shallowRef<RecordState>('loading')
  const refusal = shallowRef<string>()
  let latestRequestId = 0
  let owner = of?.()
  const hasOwnerChanged = () => owner !== of?.()

  async function load() {
    const requestId = ++latestRequestId
    if (hasOwnerChanged()) {
      owner = of?.()
      record.value = undefined
      outcome.value = 'loading'
    }
    const reply = await readWithRetry(call).catch(() => undefined)
    if (requestId !== latestRequestId) return
    refusal.value = reply?.msg || undefined
    if (reply?.code === 200 && reply.data) {
      record.value = reply.data
      // The owner may be known only after `call` has processed the response.
      owner = of?.()
      outcome.value = 'loaded'
    } else if (reply && (reply.code === 200 || isGoneMessage(reply.msg))) {
      record.value = undefined
      outcome.value = 'missing'
    } else if (record.value) outcome.value = 'loaded'
    else outcome.value = reply?.code === 401 ? 'login' : 'failed'
  }

  const retry = () => {
    outcome.value = 'loading'
    return load()
  }

  onPageShow(() => (reloadOnShow || !record.value || hasOwnerChanged()) && load())
  onNetworkBack(() => outcome.value === 'failed' && retry())
  return {
    record,
    state: computed(() => outcome.value),
    /** The server's message on why it refuses the record. For example, only its owner may see a record under review. */
    refusal,
    load,
    retry,
  }
}

/**
 * Whether a message says that a record no longer exists, such as "记录不存在或已被删除". The server has no error code for this.
 */
export const isGoneMessage = (words: string | null | undefined) =>
  /不存在|已.{0,2}(?:删除|下架)/.test(words ?? '')
