import { computed, shallowRef, watch } from 'vue'
import { readWithRetry } from '@/api/client/call'
import { type ApiReply, requiresLogin } from '@/api/client/request'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow, useAutofill, usePage } from '@/app/pageHooks'
import { hasUnsavedInput, topPage } from '@/app/pageStack'
import { loadForForm, rememberChanges } from '@/app/savedChanges'
import { useRetry } from '@/app/useRetry'

/** `missing`: the record doesn't exist. `login`: the user must log in. */
export type RecordState = 'loading' | 'loaded' | 'missing' | 'failed' | 'login'

export type RecordCall<Data> = () => Promise<
  Pick<ApiReply<Data | null>, 'code' | 'data'> & { msg?: string | null }
>

interface RecordOptions {
  /**
   * Reloads the record each time the page is shown, because other users or the server may change it. The old record
   * stays visible until the response arrives.
   */
  reloadOnShow?: boolean
  /** False for content that users of the app can't change, such as banners: it needn't reload after a save. */
  reloadAfterSave?: boolean
  /**
   * Whether a form edits the stored record. It must not start with the values that a running save replaces, so the record
   * loads after that save. By default true if the page already has a form. Set it if the form appears only with the
   * record, or if it may be for a new one, which needn't wait.
   */
  isEdited?: boolean
  /**
   * Returns the value that determines which record the page shows, such as a tab or an entity id. Needed if it can
   * change while the page exists: the previous record is then removed immediately, and the next one loads.
   */
  recordKey?: () => unknown
}

/**
 * Loads the record that a page shows. When the user returns to the page after saving something elsewhere, the record
 * reloads, unless the page has unsaved input, which the stored values would replace.
 *
 * Without `call`, there is nothing to load: for a form that can also create a record.
 */
export function useRecord<Data extends object>(
  call: RecordCall<Data> | undefined,
  { reloadOnShow = false, reloadAfterSave = true, isEdited, recordKey }: RecordOptions = {},
) {
  const record = shallowRef<Data>()
  const state = shallowRef<RecordState>(call ? 'loading' : 'loaded')
  const refusal = shallowRef<string>()
  const autofill = useAutofill()
  let latestRequestId = 0
  let currentKey = recordKey?.()
  const hasKeyChanged = () => currentKey !== recordKey?.()
  const page = usePage()
  /** Whether this user may have saved the passed record (if omitted, any record) since the last load. */
  let hasChanged: ReturnType<typeof rememberChanges> = () => false
  let hasReloadFailed = false
  const isOutdated = () => hasReloadFailed || (reloadAfterSave && hasChanged())
  /** Whether to send a new request if one is needed: none is running, or a save may have outdated it. */
  let isRequestOutdated: typeof hasChanged = () => true
  let latestLoad = Promise.resolve()

  const load = (options?: { keepsInput: boolean }) => (latestLoad = sendRequest(options))

  async function sendRequest({ keepsInput = false } = {}) {
    if (!call) return void (state.value = 'loaded')
    const requestId = ++latestRequestId
    if (hasKeyChanged()) {
      currentKey = recordKey?.()
      record.value = undefined
      state.value = 'loading'
    }
    if (state.value === 'failed' || state.value === 'login') state.value = 'loading'
    const read = () => {
      isRequestOutdated = rememberChanges()
      return readWithRetry(call)
    }
    // Only pages with a form have `runAutofill`. Other pages must not wait for a slow save.
    const isForForm = (isEdited ?? page?.runAutofill) && reloadAfterSave
    const reply = await (isForForm ? loadForForm(read) : read()).catch(() => undefined)
    if (requestId !== latestRequestId) return
    const hasChangedSince = isRequestOutdated
    isRequestOutdated = () => true
    // The key has changed while another page was on top: this is the previous record, and the next one loads on return.
    if (hasKeyChanged() && topPage.value !== page) return
    if (keepsInput && hasUnsavedInput(page)) return
    refusal.value = reply?.code === 200 ? undefined : reply?.msg || undefined
    hasReloadFailed = reply?.code !== 200
    if (!hasReloadFailed) hasChanged = hasChangedSince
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
    else state.value = requiresLogin(reply) ? 'login' : 'failed'
  }

  const retry = () => {
    if (!record.value) state.value = 'loading'
    return load()
  }

  /** Waits for the running load, if any. Then reloads the record if it is still outdated. */
  async function reloadOnce() {
    await latestLoad
    if (hasChanged(record.value)) await load()
  }

  const reloadIfOutdated = () =>
    isOutdated() && !hasUnsavedInput(page) && load({ keepsInput: true })

  onPageShow(() => {
    if (hasKeyChanged()) return load()
    // On a slow network, the user may return before the response arrives.
    if (!isRequestOutdated()) return
    return reloadOnShow || !record.value ? load() : reloadIfOutdated()
  })
  // Other pages reload when shown: reloading all of them now would delay this one.
  onNetworkBack(() => record.value && topPage.value === page && reloadIfOutdated())
  useRetry(() => state.value, retry)
  // If the key changes while another page is on top, the record loads on return.
  if (recordKey) watch(recordKey, () => hasKeyChanged() && topPage.value === page && load())
  return {
    record,
    state: computed(() => state.value),
    /**
     * The server's reason if it has refused the latest request, for example that the record is still under review.
     */
    refusal,
    /** Whether the record may be outdated, for example after a failed reload. */
    isOutdated,
    /** Loads the record again. The old one stays visible meanwhile. */
    load: () => load(),
    /** Whether this user may have saved the record since it was loaded. */
    hasChanged: (shownRecord = record.value) => hasChanged(shownRecord),
    reloadOnce,
    /** Like `load`, but shows that the record is loading, unless there is an old one. */
    retry,
  }
}

/**
 * Whether a server message means that a record no longer exists, for example "记录不存在或已被删除". There is no error code
 * for this.
 */
export const isGoneMessage = (message: string | null | undefined) =>
  /不存在|已.{0,2}(?:删除|下架)/.test(message ?? '')
