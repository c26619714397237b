import { computed, type Ref, shallowRef, watch } from 'vue'
import { type Detection, toggleDetection } from '@/api/farm/traceCalls'
import { networkErrorText, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { throttleTap } from '@/components/page/throttleTap'
import { isFlagSet } from '@/utils/isFlagSet'

/**
 * The selected certificate or test report of a traceability record, which can have one of each type. The page closes
 * after a successful change.
 */
export function usePaperChoice(
  rows: Ref<Detection[]>,
  traceSourceId: string,
  onChanged: () => void,
) {
  const { navigateBack } = useNavigation()
  const attachedId = computed(() => rows.value.find(({ isOption }) => isFlagSet(isOption))?.id)
  const selectedId = shallowRef<string>()
  watch(attachedId, (id) => (selectedId.value = id), { immediate: true })

  /** The same request attaches and detaches a paper. If it fails, the previous selection is restored. */
  const toggle = throttleTap(async ({ id }: Detection) => {
    const isStillHere = rememberPage()
    const previousId = selectedId.value
    selectedId.value = previousId === id ? undefined : id
    const reply = await toggleDetection({ id, traceSourceId }).catch(() => undefined)
    if (reply?.code === 200) {
      await navigateBack()
      onChanged()
      return
    }
    selectedId.value = previousId
    // If the server has replied, the user has already seen its error message.
    if (!reply && isStillHere()) toast(networkErrorText)
  })
  return { selectedId, toggle }
}
