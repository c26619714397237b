import { computed, type Ref, shallowRef, watch } from 'vue'
import { type Detection, toggleDetection } from '@/api/farm/traceCalls'
import { noAnswer, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { oneTap } from '@/components/page/oneTap'
import { isSet } from '@/utils/isSet'

/** The certificate or test report in a traceability record: at most one per type. A change closes the page. */
export function usePaperChoice(rows: Ref<Detection[]>, traceSourceId: string, changed: () => void) {
  const { navigateBack } = useNavigation()
  const attached = computed(() => rows.value.find(({ isOption }) => isSet(isOption))?.id)
  const ticked = shallowRef<string>()
  watch(attached, (id) => (ticked.value = id), { immediate: true })

  /** The same request attaches and detaches a record. If it fails, the previous selection is restored. */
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
    // A refusal has already been shown.
    if (!reply && isStillHere()) toast(noAnswer)
  })
  return { ticked, toggle }
}
