import { computed, ref } from 'vue'
import { network } from '@/device/network'
import { confirm, holdsBack, noAnswer, toast } from './messages'
import { type Outcome, Refused } from './outcome'
import { onBackPress, useNavigation, usePage } from './pageHooks'
import { contextBelow, livePages, showAgain, topPage } from './pageStack'
import { rememberSender } from './rememberPage'

/** What to say and do when the answer to a save is lost: it may have been stored all the same. */
export interface LostAnswer {
  /** What is saved exists already: whoever still stands there simply saves it again. */
  edits?: boolean
  /** Said when another try does no harm. */
  failText?: string
  /** Asks the server what became of it. Undefined, or no answer either, when that can't be known. */
  wasStored?: () => Promise<boolean | undefined>
  /** Said when nobody knows. */
  unknownText?: string
  /** Leads the user where he can look himself. */
  look?: { text: string; open: () => unknown }
}

export interface Submission {
  /** What is sent, where that isn't what the page is called after. */
  name?: string
  /**
   * Loads again what shows the record: once it is stored, and when nobody knows, for then the user is told to look
   * there.
   */
  refresh?: () => unknown
  /** For whoever still stands there, once it is stored: leads on, and says so. */
  stored?: () => unknown
  lost?: LostAnswer
}

/**
 * Sends something once, however often the button is tapped, and tells what became of it: who still stands there
 * reads the page's own words, who has left reads its name with them, and somebody else reads nothing. Never is
 * called failed what may be stored.
 */
export function useSubmit<Given extends unknown[]>(
  save: (...given: Given) => Promise<Outcome>,
  submission: () => Submission,
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  const sentAt = ref<number>()
  let answered = new AbortController()

  async function askToLeave() {
    const leaves = await confirm({
      title: '还在提交，确定离开吗？',
      content: '离开后，有了结果会告诉您。',
      confirmText: '离开',
      cancelText: '继续等待',
      ends: answered.signal,
    })
    if (leaves) await navigateBack()
  }

  onBackPress(() => {
    // Nobody is held, or asked, while a success leads on.
    if (sentAt.value === undefined || answered.signal.aborted) return false
    if (!holdsBack(sentAt.value)) void askToLeave()
    return true
  })

  async function submit(...given: Given) {
    if (sentAt.value !== undefined) return
    sentAt.value = performance.now()
    answered = new AbortController()
    // A login that has ended is renewed over the page, which must still be there afterwards.
    if (page) page.holdsInput = page.tellsOutcome = true
    const whereabouts = rememberSender(page)
    try {
      const fate = await fateOf(save(...given), submission().lost)
      answered.abort()
      const where = whereabouts()
      if (where === 'gone') return
      // The login page lies over it, and leads back.
      const mustLogIn = topPage.value?.route === 'pages/login/login' && contextBelow() === page
      if (typeof fate === 'object' && mustLogIn) return
      const { name = page?.heading, refresh, stored, lost } = submission()
      if (typeof fate === 'string') refresh?.()
      if (where === 'elsewhere')
        tellAfterwards(fate, name, !!page && livePages.value.includes(page))
      else if (fate === 'stored') await stored?.()
      else if (fate === 'lost') void askToLook(lost)
      else if (!fate.isTold) toast(fate.refusal)
    } finally {
      answered.abort()
      sentAt.value = undefined
      if (page) page.tellsOutcome = false
    }
  }

  return { sending: computed(() => sentAt.value !== undefined), submit }
}

/** A lost answer may hide either of the other two. `isTold`: the client has said why. */
type Fate = 'stored' | 'lost' | { refusal: string; isTold?: boolean }

async function fateOf(sent: Promise<Outcome>, lost: LostAnswer = {}): Promise<Fate> {
  // What was never sent can't have been stored.
  const offline = network.type().then(
    (type) => type === 'none',
    () => false,
  )
  try {
    const outcome = await sent
    if ('refusal' in outcome) return outcome
    return outcome.code === 200 ? 'stored' : { refusal: outcome.msg ?? '', isTold: true }
  } catch (cause) {
    console.error(cause)
    if (cause instanceof Refused) return { refusal: cause.message }
    const { wasStored, failText = noAnswer } = lost
    const isStored = (await offline) ? false : await wasStored?.().catch(() => undefined)
    if (isStored === undefined) return 'lost'
    return isStored ? 'stored' : { refusal: failText }
  }
}

async function askToLook({
  edits,
  failText = noAnswer,
  unknownText = '内容可能已经提交成功。',
  look,
}: LostAnswer = {}) {
  if (edits) return toast(failText)
  const looks = await confirm({
    title: '没有收到回应',
    content: unknownText,
    confirmText: look?.text ?? '知道了',
    cancelText: '留在本页',
    single: !look,
  })
  if (looks) await look?.open()
}

/** What was typed has mostly gone with its page: the user must know what to do anew, and see what there is by now. */
function tellAfterwards(fate: Fate, name = '刚才的内容', isOpen: boolean) {
  if (fate === 'stored') toast(`“${name}”已提交成功`)
  else if (fate === 'lost') {
    const content = `“${name}”可能已经提交成功。请先查看，如果没有，再重新填写。`
    void confirm({ title: '没有收到回应', content, confirmText: '知道了', single: true })
  } else {
    const next = isOpen ? '填写的内容还在，返回后可以再提交。' : '请重新填写。'
    const content = [fate.refusal, next].filter(Boolean).join('\n')
    void confirm({ title: `“${name}”没有提交成功`, content, confirmText: '知道了', single: true })
  }
  showAgain()
}
