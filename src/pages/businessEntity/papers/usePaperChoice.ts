import { computed, type Ref, shallowRef, watch } from 'vue'
import { type Detection, toggleDetection } from '@/api/farm/traceCalls'
import { networkErrorText, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { throttleTap } from '@/components/page/throttleTap'
import { isFlagSet } from '@/utils/isFlagSet'

/** The certificate or test report in a traceability record: at most one per type. A change closes the page. */
export function usePaperChoice(rows: Ref<Detection[]>, traceSourceId: string, changed: () => void) {
  const { navigateBack } = useNavigation()
  const attachedId = computed(() => rows.value.find(({ isOption }) => isFlagSet(isOption))?.id)
  const ticked = shallowRef<string>()
  watch(attachedId, (id) => (ticked.value = id), { immediate: true })

  /** The same request attaches and detaches a record. If it fails, the previous selection is restored. */
  const toggle = throttleTap(async ({ id }: Detection) => {
    const isStillHere = rememberPage()
    const previousId = ticked.value
    ticked.value = previousId === id ? undefined : id
    const reply = await toggleDetection({ id, traceSourceId }).catch(() => undefined)
    if (reply?.code === 200) {
      await navigateBack()
      changed()
      return
    }
    ticked.value = previousId
    // Server errors are already shown.
    if (!reply && isStillHere()) toast(networkErrorText)
  })
  return { ticked, toggle }
}
