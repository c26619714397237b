import { computed, shallowRef } from 'vue'
import { readWithRetry } from '@/api/client/call'
import type { ApiReply } from '@/api/client/request'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow, useAutofill } from '@/app/pageHooks'

/** `missing`: the record doesn't exist. `login`: the user must log in. */
export type RecordState = 'loading' | 'loaded' | 'missing' | 'failed' | 'login'

interface RecordOptions {
  /** Reloads the record each time the page is shown. The old record stays visible until the response arrives. */
  reloadOnShow?: boolean
  /**
   * Returns the value that determines which record the page shows, such as an entity id. Needed if it can change while
   * the page exists: the previous record is then removed before the next one loads.
   */
  recordKey?: () => unknown
}

/**
 * Loads the record that a page shows. By default, when the user returns to the page, the record is requested again only
 * if it hasn't loaded yet.
 */
export function useRecord<Data extends object>(
  call: () => Promise<Pick<ApiReply<Data | null>, 'code' | 'data'> & { msg?: string | null }>,
  { reloadOnShow = false, recordKey }: RecordOptions = {},
) {
  const record = shallowRef<Data>()
  const state = shallowRef<RecordState>('loading')
  const refusal = shallowRef<string>()
  const autofill = useAutofill()
  let latestRequestId = 0
  let currentKey = recordKey?.()
  const hasKeyChanged = () => currentKey !== recordKey?.()

  async function load() {
    const requestId = ++latestRequestId
    if (hasKeyChanged()) {
      currentKey = recordKey?.()
      record.value = undefined
      state.value = 'loading'
    }
    const reply = await readWithRetry(call).catch(() => undefined)
    if (requestId !== latestRequestId) return
    refusal.value = reply?.msg || undefined
    const data = reply?.data
    if (reply?.code === 200 && data) {
      autofill(() => (record.value = data))
      // Read again, because `call` may change the key when it processes the response.
      currentKey = recordKey?.()
      state.value = 'loaded'
    } else if (reply && (reply.code === 200 || isGoneMessage(reply.msg))) {
      record.value = undefined
      state.value = 'missing'
    } else if (record.value) state.value = 'loaded'
    else state.value = reply?.code === 401 ? 'login' : 'failed'
  }

  const retry = () => {
    state.value = 'loading'
    return load()
  }

  onPageShow(() => (reloadOnShow || !record.value || hasKeyChanged()) && load())
  onNetworkBack(() => state.value === 'failed' && retry())
  return {
    record,
    state: computed(() => state.value),
    /**
     * The server's latest message. If `state` is "failed", it may be the reason, for example that the record is still
     * under review.
     */
    refusal,
    load,
    retry,
  }
}

/**
 * Whether a server message means that a record no longer exists, for example "记录不存在或已被删除". There is no error code
 * for this.
 */
export const isGoneMessage = (message: string | null | undefined) =>
  /不存在|已.{0,2}(?:删除|下架)/.test(message ?? '')
