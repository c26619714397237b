import { computed, ref } from 'vue'
import { network } from '@/device/network'
import type { Route } from './featurePackage'
import { confirm, holdsBack, noAnswer, toast } from './messages'
import { NeverSent, type Outcome, type Refusal, refused } from './outcome'
import { holdInput, onBackPress, useNavigation, usePage } from './pageHooks'
import { type QueryInput, toQuery } from './pageLink'
import { contextBelow, livePages, navigateTo, showAgain, topPage } from './pageStack'
import { rememberSender } from './rememberPage'

/** What to do if the response to a save is lost: the record may have been stored anyway. */
export interface LostAnswer {
  /** The record already exists, so saving it again does no harm. */
  edits?: boolean
  /** Toast if another try does no harm. */
  failText?: string
  /** Asks the server whether it was stored. Undefined, or no response again, means unknown. */
  wasStored?: () => Promise<boolean | undefined>
  /** Message if the outcome is unknown, shown wherever the user is by then. */
  unknownText?: string
  /** Added to `unknownText` while the user's input is still there. */
  keptText?: string
  /** Button to a page where the user can check, shown wherever the user is by then. */
  look?: { text: string; open: () => unknown }
}

export interface Submission {
  /** Name of what is sent, if it isn't the page's title. */
  name?: string
  /**
   * Reloads what shows the record: after it is stored, and if the outcome is unknown, since the user is then told to
   * look there.
   */
  refresh?: () => unknown
  /** Empties the form after it is stored, wherever the user is: on return it must not look unsent. */
  clear?: () => unknown
  /** Navigates on and reports the success, if the user is still on the page. */
  goOn?: () => unknown
  /** Runs `goOn` wherever the user is, because it concerns every page, as a new login does. */
  anywhere?: boolean
  lost?: LostAnswer
}

/**
 * Sends something once, however often the button is tapped, and reports the result. A user who is still on the page
 * sees the page's own message; one who has left also sees the page's name; another user sees nothing. A record that may
 * be stored is never reported as failed.
 */
export function useSubmit<Given extends unknown[]>(
  save: (...given: Given) => Promise<Outcome>,
  submission: () => Submission,
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  const sentAt = ref<number>()
  let answered = new AbortController()
  /** Sent, but not known to be stored. */
  let unsettled = false
  // Keeps the page open while an expired login is renewed on top of it.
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
    // After the response, the user can leave without being asked.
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
      // The login page is on top, and returns here.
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

/** Result as far as it is known: "unknown" may be either of the other two. */
type End = 'stored' | 'unknown' | Refusal

async function endOf(sent: Promise<Outcome>, lost: LostAnswer = {}): Promise<End> {
  // If the phone is offline, nothing was sent and nothing can be stored.
  const offline = network.type().then(
    (type) => type === 'none',
    () => false,
  )
  try {
    const outcome = await sent
    if ('refusal' in outcome) return outcome
    // The API client has already shown the message to a user on this page.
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

/**
 * Reports the result to a user who has left. The page is mostly gone with its input, so the message says what to
 * repeat, and the current page reloads.
 */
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

/** For `look`: opens the page on top of the current one, unless it is already shown. */
export async function lookAt(route: Route, query: QueryInput = {}) {
  const shown = topPage.value
  const isThere = `/${shown?.route}` === route
  const sought = Object.entries(toQuery(query))
  if (isThere && sought.every(([key, value]) => shown?.query[key] === value)) return
  await navigateTo(route, query)
}
