import { computed, ref } from 'vue'
import { networkErrorText, toast } from '@/app/messages'

/** Whether the mark is set, according to the server; undefined if the request failed. */
type MarkReply = Promise<boolean | undefined>

/** Manages a mark that the user can set on a record and remove, such as "收藏". Allows one change at a time. */
export function useMark(loadState: () => MarkReply, changeState: (isMarked: boolean) => MarkReply) {
  const serverState = ref<boolean>()
  const marked = computed(() => !!serverState.value)
  let lastRequestId = 0
  let isChanging = false

  async function load() {
    const requestId = ++lastRequestId
    const newState = await loadState().catch(() => undefined)
    if (requestId === lastRequestId) serverState.value = newState ?? serverState.value
  }

  async function toggle() {
    if (isChanging) return
    isChanging = true
    const nextState = !marked.value
    // On a slow network the user may tap before the state is known. It is loaded first, so that the mark isn't set
    // twice.
    if (serverState.value === undefined) await load()
    if (serverState.value === undefined) toast(networkErrorText)
    else if (marked.value !== nextState) {
      const newState = await changeState(nextState).catch(() => null)
      serverState.value = newState ?? serverState.value
      // Loads the state again: responses from before the change are outdated, and a change may be stored even if its
      // response was lost.
      await load()
      if (newState === null && marked.value !== nextState) toast(networkErrorText)
    }
    isChanging = false
  }

  return { marked, load, toggle }
}
