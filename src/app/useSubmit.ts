import { computed, ref } from 'vue'
import { network } from '@/device/network'
import { confirm, currentToast, holdsBack, noAnswer, toast } from './messages'
import { onBackPress, useNavigation, usePage } from './pageHooks'
import { showAgain } from './pageStack'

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
 * `save` fails when no answer came; a refusal is an answer, and what was typed stays. Whoever leaves meanwhile
 * is told the outcome wherever he is: `save` says it, or answers whether it was stored where its page
 * alone shows that.
 */
export function useSubmit<Given extends unknown[]>(
  save: (...given: Given) => Promise<unknown>,
  lost: () => LostAnswer = () => ({}),
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  const sentAt = ref<number>()
  let answered = new AbortController()
  let hasLeft = false

  async function askToLeave() {
    const leaves = await confirm({
      title: '还在提交，确定离开吗？',
      content: '离开后，有了结果会告诉您。',
      confirmText: '离开',
      cancelText: '继续等待',
      ends: answered.signal,
    })
    if (!leaves) return
    hasLeft = true
    await navigateBack()
  }

  onBackPress(() => {
    if (sentAt.value === undefined) return false
    if (!holdsBack(sentAt.value)) void askToLeave()
    return true
  })

  async function submit(...given: Given) {
    if (sentAt.value !== undefined) return
    sentAt.value = performance.now()
    answered = new AbortController()
    // A login that has ended is renewed over the page, which must still be there afterwards.
    if (page) page.holdsInput = true
    // What was never sent can't have been stored.
    const offline = network.type().then(
      (type) => type === 'none',
      () => false,
    )
    try {
      const isStored = await save(...given)
      if (!hasLeft) return
      if (isStored === false) return tellAfterwards(page?.heading, false)
      showAgain()
      // Most have said what became of it; silence may as well be a refusal.
      if (isStored === true) toast(storedText(page?.heading))
    } catch (cause) {
      console.error(cause)
      const fate = (await offline) ? false : await fateOf(lost())
      answered.abort()
      if (fate) await lost().stored?.()
      if (hasLeft) tellAfterwards(page?.heading, fate)
      else if (!fate) void tell(lost(), fate)
    } finally {
      answered.abort()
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

const storedText = (heading = '刚才的内容') => `“${heading}”已提交成功`

/** What was typed has gone with its page: the user must know what to do anew, and see what there is by now. */
function tellAfterwards(heading = '刚才的内容', fate: boolean | undefined) {
  showAgain()
  if (fate) return currentToast.value ? undefined : toast(storedText(heading))
  const [title, content] =
    fate === false
      ? ['没有提交成功', `“${heading}”没有提交成功，请重新填写。`]
      : ['没有收到回应', `“${heading}”可能已经提交成功。请先查看，如果没有，再重新填写。`]
  void confirm({ title, content, confirmText: '知道了', single: true })
}
