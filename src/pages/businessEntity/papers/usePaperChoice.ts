import { computed, shallowRef, watch } from 'vue'
import { type Detection, toggleDetection } from '@/api/farm/traceCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import type { PagedList } from '@/components/list/usePagedList'
import { throttleTap } from '@/components/page/throttleTap'
import { isFlagSet } from '@/utils/isFlagSet'

/**
 * The selected certificate or test report of a traceability record, which can have one of each type. The page closes
 * after a successful change.
 */
export function usePaperChoice(
  { rows, state, refresh }: Pick<PagedList<Detection>, 'rows' | 'state' | 'refresh'>,
  traceSourceId: string,
  onChanged: () => void,
) {
  const { navigateBack } = useNavigation()
  const attachedId = computed(() => rows.value.find(({ isOption }) => isFlagSet(isOption))?.id)
  const selectedId = shallowRef<string>()
  watch(attachedId, (id) => (selectedId.value = id), { immediate: true })
  const hasFailed = () => state.value === 'failed'

  /**
   * The same request attaches and detaches a paper, so a second one would undo the first. The page therefore accepts no
   * taps meanwhile. A browser may still repeat the request by itself if the connection closes, and the response may be
   * lost, so the reloaded list shows whether the change was stored. As long as the list can't reload after a lost
   * response, no other request is sent.
   */
  const toggle = throttleTap(async ({ id }: Detection) => {
    const isStillHere = rememberPage()
    const wantedId = selectedId.value === id ? undefined : id
    selectedId.value = wantedId
    const isStored = await loadingWhile('正在保存', async () => {
      if (hasFailed()) await refresh()
      if (!hasFailed() && attachedId.value !== wantedId) {
        const reply = await toggleDetection({ id, traceSourceId }).catch(() => undefined)
        // If the server has refused, the user has already seen its error message.
        if (reply && reply.code !== 200) return false
        await refresh()
        if (reply && hasFailed()) return true
      }
      if (!hasFailed() && attachedId.value === wantedId) return true
      if (isStillHere()) toast(networkErrorText)
      return false
    })
    if (isStored) {
      await navigateBack()
      onChanged()
    } else selectedId.value = attachedId.value
  })
  return { selectedId, toggle }
}
