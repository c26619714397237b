import { computed, type Ref, shallowRef, watch } from 'vue'
import { type Detection, toggleDetection } from '@/api/farm/traceCalls'
import { noAnswer, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { oneTap } from '@/components/page/oneTap'
import { isSet } from '@/utils/isSet'

/** Which certificate or report of a kind a trace shows: one at most. A change closes the page. */
export function usePaperChoice(rows: Ref<Detection[]>, traceSourceId: string, changed: () => void) {
  const { navigateBack } = useNavigation()
  const attached = computed(() => rows.value.find(({ isOption }) => isSet(isOption))?.id)
  const ticked = shallowRef<string>()
  watch(attached, (id) => (ticked.value = id), { immediate: true })

  /** The same call attaches a paper and takes it off. One that the server refuses loses its tick again. */
  const toggle = oneTap(async ({ id }: Detection) => {
    const isStillHere = rememberPage()
    const before = ticked.value
    ticked.value = before === id ? undefined : id
    const reply = await toggleDetection({ id, traceSourceId }).catch(() => undefined)
    if (reply?.code === 200) {
      await navigateBack()
      changed()
      return
    }
    ticked.value = before
    // A refusal has been told by then.
    if (!reply && isStillHere()) toast(noAnswer)
  })
  return { ticked, toggle }
}
