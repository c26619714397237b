import { computed, ref } from 'vue'
import { network } from '@/device/network'
import { confirm, holdsBack, noAnswer, toast } from './messages'
import { onBackPress, usePage } from './pageHooks'
import { topPage } from './pageStack'

/** What may be said and done when the answer to a save is lost: it may have been stored all the same. */
export interface LostAnswer {
  /** What is saved exists already, so that saving twice makes no second one. */
  edits?: boolean
  /** Said when another try does no harm. */
  failText?: string
  /** Asks the server what became of it. Undefined, or no answer either, when that can't be known. */
  wasStored?: () => Promise<boolean | undefined>
  /** What follows a success, for one that is found out later. */
  stored?: () => unknown
  /** Said when nobody knows. */
  unknownText?: string
  /** Leads the user where he can look himself. */
  look?: { text: string; open: () => unknown }
}

/**
 * Sends something once, however often the button is tapped, and never calls failed what may be stored.
 * `save` fails when no answer came; a refusal is an answer, and what was typed stays.
 */
export function useSubmit<Given extends unknown[]>(
  save: (...given: Given) => Promise<unknown>,
  lost: () => LostAnswer = () => ({}),
) {
  const page = usePage()
  const sentAt = ref<number>()
  onBackPress(() => holdsBack(sentAt.value))

  async function submit(...given: Given) {
    if (sentAt.value !== undefined) return
    sentAt.value = performance.now()
    // A login that has ended is renewed over the page, which must still be there afterwards.
    if (page) page.holdsInput = true
    // What was never sent can't have been stored.
    const offline = network.type().then(
      (type) => type === 'none',
      () => false,
    )
    try {
      await save(...given)
    } catch (cause) {
      console.error(cause)
      const fate = (await offline) ? false : await fateOf(lost())
      if (fate) await lost().stored?.()
      // Whoever has left meanwhile is not called back.
      else if (topPage.value === page) void tell(lost(), fate)
    } finally {
      sentAt.value = undefined
    }
  }

  return { sending: computed(() => sentAt.value !== undefined), submit }
}

/** Whether it was stored, as far as anybody can tell. An edit counts as not stored: it can be sent again. */
async function fateOf({ edits, wasStored }: LostAnswer) {
  if (edits) return false
  return wasStored?.().catch(() => undefined)
}

async function tell(
  { failText = noAnswer, unknownText = '内容可能已经提交成功。', look }: LostAnswer,
  fate: boolean | undefined,
) {
  if (fate === false) return toast(failText)
  const looks = await confirm({
    title: '没有收到回应',
    content: unknownText,
    confirmText: look?.text ?? '知道了',
    cancelText: '留在本页',
    single: !look,
  })
  if (looks) await look?.open()
}
