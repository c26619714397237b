import { shallowRef } from 'vue'
import { type Detection, toggleDetection } from '@/api/farm/traceCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import type { PagedList } from '@/components/list/usePagedList'
import { throttleTap } from '@/components/page/throttleTap'
import { isFlagSet } from '@/utils/isFlagSet'

/**
 * Attaches certificates and test reports to a traceability record, or detaches them. The page closes after a successful
 * change.
 */
export function usePaperChoice(
  { rows, state, refresh }: Pick<PagedList<Detection>, 'rows' | 'state' | 'refresh'>,
  traceSourceId: string,
  onChanged: () => void,
) {
  const { navigateBack } = useNavigation()
  /** While a change is being saved: the id of the paper to attach; empty if one is detached. */
  const newId = shallowRef<string>()
  const isSelected = ({ id, isOption }: Detection) =>
    newId.value === undefined ? isFlagSet(isOption) : newId.value === id

  /**
   * The same request attaches and detaches a paper, so a second one would undo the first. The page therefore accepts no
   * taps meanwhile. If the response is lost, the reloaded list shows whether the change was stored. As long as the list
   * can't reload, no other request is sent.
   */
  const toggle = throttleTap(async ({ id, isOption }: Detection) => {
    const isStillHere = rememberPage()
    const wasAttached = isFlagSet(isOption)
    const hasFailed = () => state.value === 'failed'
    const isAttached = () => isFlagSet(rows.value.find((row) => row.id === id)?.isOption)
    newId.value = wasAttached ? '' : id
    const isStored = await loadingWhile('正在保存', async () => {
      if (hasFailed()) await refresh()
      if (!hasFailed() && isAttached() === wasAttached) {
        const reply = await toggleDetection({ id, traceSourceId }).catch(() => undefined)
        // If the server has refused, the user has already seen its error message.
        if (reply) return reply.code === 200
        await refresh()
      }
      if (!hasFailed() && isAttached() !== wasAttached) return true
      if (isStillHere()) toast(networkErrorText)
      return false
    })
    if (!isStored) return void (newId.value = undefined)
    onChanged()
    await navigateBack()
  })
  return { isSelected, toggle }
}
