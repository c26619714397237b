import { computed, ref } from 'vue'
import { network } from '@/device/network'
import type { Route } from './featurePackage'
import { confirm, holdsBack, noAnswer, toast } from './messages'
import { NeverSent, type Outcome, type Refusal, refused } from './outcome'
import { holdInput, onBackPress, useNavigation, usePage } from './pageHooks'
import { type QueryInput, toQuery } from './pageLink'
import { contextBelow, livePages, navigateTo, showAgain, topPage } from './pageStack'
import { rememberSender } from './rememberPage'

/** What to say and do when the answer to a save is lost: it may have been stored all the same. */
export interface LostAnswer {
  /** What is saved exists already: saving it again does no harm. */
  edits?: boolean
  /** Said when another try does no harm. */
  failText?: string
  /** Asks the server what became of it. Undefined, or no answer either, when that can't be known. */
  wasStored?: () => Promise<boolean | undefined>
  /** Said when nobody knows, wherever the user is by then. */
  unknownText?: string
  /** Said after it, as long as what was typed is still there. */
  keptText?: string
  /** Leads the user where he can look himself, wherever he is by then. */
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
  /** Empties the form once it is stored, wherever the user is: what he comes back to must not look unsent. */
  clear?: () => unknown
  /** Leads the user on once it is stored, and says so, if he still stands there. */
  goOn?: () => unknown
  /** What follows concerns him on every page, as a new login does: `goOn` runs wherever he is. */
  anywhere?: boolean
  lost?: LostAnswer
}

/**
 * Sends something once, however often the button is tapped, and tells what became of it: who still stands there
 * reads the page's own words, who has left reads its name with them, and somebody else reads nothing. What may
 * be stored is never called a failure.
 */
export function useSubmit<Given extends unknown[]>(
  save: (...given: Given) => Promise<Outcome>,
  submission: () => Submission,
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  const sentAt = ref<number>()
  let answered = new AbortController()
  /** Sent, and not known to be stored. */
  let unsettled = false
  // A login that has ended is renewed over the page, which must still be there afterwards.
  holdInput(() => unsettled)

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
    unsettled = true
    if (page) page.tellsOutcome = true
    const whereabouts = rememberSender(page)
    try {
      const end = await endOf(save(...given), submission().lost)
      answered.abort()
      unsettled = end !== 'stored'
      const { name = page?.heading, refresh, clear, goOn, anywhere, lost = {} } = submission()
      if (end === 'stored') clear?.()
      const where = whereabouts()
      if (where === 'gone') return
      const isRefused = typeof end === 'object'
      // The login page lies over it, and leads back.
      const mustLogIn = topPage.value?.route === 'pages/login/login' && contextBelow() === page
      if (isRefused && mustLogIn) return
      if (!isRefused) refresh?.()
      const isHere = where === 'here'
      if (end === 'stored' && (isHere || anywhere)) await goOn?.()
      else if (isHere) tellHere(end, lost)
      else tellElsewhere(end, lost, { name, isOpen: !!page && livePages.value.includes(page) })
    } finally {
      answered.abort()
      sentAt.value = undefined
      if (page) page.tellsOutcome = false
    }
  }

  return { sending: computed(() => sentAt.value !== undefined), submit }
}

/** How it ended, as far as anybody knows: a lost answer may hide either of the other two. */
type End = 'stored' | 'unknown' | Refusal

async function endOf(sent: Promise<Outcome>, lost: LostAnswer = {}): Promise<End> {
  // What was never sent can't have been stored.
  const offline = network.type().then(
    (type) => type === 'none',
    () => false,
  )
  try {
    const outcome = await sent
    if ('refusal' in outcome) return outcome
    // The client has told whoever stands there.
    return outcome.code === 200 ? 'stored' : refused(outcome.msg ?? '', { isShown: true })
  } catch (cause) {
    console.error(cause)
    if (cause instanceof NeverSent) return refused(cause.message)
    const { wasStored, failText = noAnswer } = lost
    const isStored = (await offline) ? false : await wasStored?.().catch(() => undefined)
    if (isStored === undefined) return 'unknown'
    return isStored ? 'stored' : refused(failText)
  }
}

function tellHere(end: End, lost: LostAnswer) {
  if (end === 'unknown') {
    if (lost.edits) toast(lost.failText ?? noAnswer)
    else void askToLook('没有收到提交结果', lost)
  } else if (end !== 'stored' && !end.isShown) toast(end.refusal)
}

/** The page has mostly gone with what was typed: the user must know what to do anew, and see what there is by now. */
function tellElsewhere(
  end: End,
  lost: LostAnswer,
  { name = '刚才的内容', isOpen }: { name?: string; isOpen: boolean },
) {
  if (end === 'stored') toast(`“${name}”已提交成功`)
  else if (end === 'unknown') {
    const { edits, keptText, ...look } = lost
    const again = { unknownText: '可能已经提交成功，再提交一次也没关系。' }
    void askToLook(
      `没有收到“${name}”的提交结果`,
      edits ? again : { ...look, keptText: isOpen ? keptText : '' },
    )
  } else {
    const content = [end.refusal, isOpen && '可以返回再提交。'].filter(Boolean).join('\n')
    void confirm({ title: `“${name}”没有提交成功`, content, confirmText: '知道了', single: true })
  }
  showAgain()
}

async function askToLook(
  title: string,
  { unknownText = '内容可能已经提交成功。', keptText = '', look }: LostAnswer,
) {
  const looks = await confirm({
    title,
    content: unknownText + keptText,
    confirmText: look?.text ?? '知道了',
    cancelText: '留在本页',
    single: !look,
  })
  if (looks) await look?.open()
}

/** For a `look`: opens the page over whatever the user sees, unless he sees it already. */
export async function lookAt(route: Route, query: QueryInput = {}) {
  const shown = topPage.value
  const isThere = `/${shown?.route}` === route
  const sought = Object.entries(toQuery(query))
  if (isThere && sought.every(([key, value]) => shown?.query[key] === value)) return
  await navigateTo(route, query)
}
