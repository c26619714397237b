import { computed, ref } from 'vue'
import { network } from '@/device/network'
import type { Route } from './featurePackage'
import { confirm, mustWaitForResponse, networkErrorText, toast } from './messages'
import { createRefusal, NotSentError, type Outcome, type Refusal } from './outcome'
import { onBackPress, registerUnsavedCheck, useNavigation, usePage } from './pageHooks'
import { type QueryInput, toQuery } from './pageLink'
import { contextBelow, livePages, navigateTo, runShowHooks, topPage } from './pageStack'
import { rememberSender } from './rememberPage'

/** What to do if the response to a save is lost: the record may have been stored anyway. */
export interface LostResponse {
  /** The record already exists, so saving it again does no harm. */
  isUpdate?: boolean
  /** Toast if it is safe to retry. */
  failText?: string
  /** Asks the server if the record was stored. Undefined or another lost response: unknown. */
  wasStored?: () => Promise<boolean | undefined>
  /** Message if the outcome is unknown, even after the user has left. */
  unknownText?: string
  /** Added to `unknownText` while the user's input is still there. */
  inputKeptText?: string
  /** Button that opens a page to check the outcome, also shown after leaving. */
  look?: { text: string; open: () => unknown }
}

export interface Submission {
  /** Name for messages; defaults to the page's title. */
  name?: string
  /**
   * Reloads views of the record, after it is stored or if the outcome is unknown (the user is then told to check
   * there).
   */
  refresh?: () => unknown
  /** Clears the form once it is stored, even if the user has left, so that it doesn't look unsent. */
  clearForm?: () => unknown
  /** Navigates on and reports the success, if the user is still on the page. */
  onSuccess?: () => unknown
  /** Runs `onSuccess` even if the user has left, since it affects every page, like a new login. */
  evenIfUserLeft?: boolean
  lostResponse?: LostResponse
}

/**
 * Submits once, however often the button is tapped, and reports the result: as the page's own message while the user is
 * on the page, with the page's name after leaving, and not at all to another user. A record that may be stored is never
 * reported as failed.
 */
export function useSubmit<Args extends unknown[]>(
  save: (...given: Args) => Promise<Outcome>,
  submission: () => Submission,
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  const sentAt = ref<number>()
  let answerController = new AbortController()
  /** Sent, but not known to be stored. */
  let isUnconfirmed = false
  // Keeps the page open while an expired login is renewed on top of it.
  registerUnsavedCheck(() => isUnconfirmed)

  async function askToLeave() {
    const isLeaving = await confirm({
      title: '还在提交，确定离开吗？',
      content: '离开后，有了结果会告诉您。',
      confirmText: '离开',
      cancelText: '继续等待',
      closeSignal: answerController.signal,
    })
    if (isLeaving) await navigateBack()
  }

  onBackPress(() => {
    // After the response, the user can leave without being asked.
    if (sentAt.value === undefined || answerController.signal.aborted) return false
    if (!mustWaitForResponse(sentAt.value)) void askToLeave()
    return true
  })

  async function submit(...given: Args) {
    if (sentAt.value !== undefined) return
    sentAt.value = performance.now()
    answerController = new AbortController()
    isUnconfirmed = true
    if (page) page.reportsOutcome = true
    const locateSender = rememberSender(page)
    try {
      const submitResult = await awaitResult(save(...given), submission().lostResponse)
      answerController.abort()
      isUnconfirmed = submitResult !== 'stored'
      const {
        name = page?.heading,
        refresh,
        clearForm,
        onSuccess,
        evenIfUserLeft,
        lostResponse = {},
      } = submission()
      if (submitResult === 'stored') clearForm?.()
      const senderState = locateSender()
      if (senderState === 'gone') return
      const isRefused = typeof submitResult === 'object'
      // The login page is on top, and returns here.
      const mustLogIn = topPage.value?.route === 'pages/login/login' && contextBelow() === page
      if (isRefused && mustLogIn) return
      if (!isRefused) refresh?.()
      const isHere = senderState === 'here'
      if (submitResult === 'stored' && (isHere || evenIfUserLeft)) await onSuccess?.()
      else if (isHere) showResultHere(submitResult, lostResponse)
      else
        showResultElsewhere(submitResult, lostResponse, {
          name,
          isOpen: !!page && livePages.value.includes(page),
        })
    } finally {
      answerController.abort()
      sentAt.value = undefined
      if (page) page.reportsOutcome = false
    }
  }

  return { sending: computed(() => sentAt.value !== undefined), submit }
}

/** Known result; "unknown": the record may or may not be stored. */
type SubmitResult = 'stored' | 'unknown' | Refusal

async function awaitResult(sent: Promise<Outcome>, lost: LostResponse = {}): Promise<SubmitResult> {
  // If the phone is offline, nothing was sent and nothing can be stored.
  const offline = network.type().then(
    (type) => type === 'none',
    () => false,
  )
  try {
    const outcome = await sent
    if ('refusal' in outcome) return outcome
    // The API client has already shown the message to a user on this page.
    return outcome.code === 200 ? 'stored' : createRefusal(outcome.msg ?? '', { isShown: true })
  } catch (cause) {
    console.error(cause)
    if (cause instanceof NotSentError) return createRefusal(cause.message)
    const { wasStored, failText = networkErrorText } = lost
    const isStored = (await offline) ? false : await wasStored?.().catch(() => undefined)
    if (isStored === undefined) return 'unknown'
    return isStored ? 'stored' : createRefusal(failText)
  }
}

function showResultHere(saveResult: SubmitResult, lost: LostResponse) {
  if (saveResult === 'unknown') {
    if (lost.isUpdate) toast(lost.failText ?? networkErrorText)
    else void askToCheck('没有收到提交结果', lost)
  } else if (saveResult !== 'stored' && !saveResult.isShown) toast(saveResult.refusal)
}

/**
 * Reports the result after the user has left. The page and its input are usually gone, so the message names what to
 * repeat. Reloads the current page.
 */
function showResultElsewhere(
  lateResult: SubmitResult,
  lost: LostResponse,
  { name = '刚才的内容', isOpen }: { name?: string; isOpen: boolean },
) {
  if (lateResult === 'stored') toast(`“${name}”已提交成功`)
  else if (lateResult === 'unknown') {
    const { isUpdate, inputKeptText, ...look } = lost
    const repeatHint = { unknownText: '可能已经提交成功，再提交一次也没关系。' }
    void askToCheck(
      `没有收到“${name}”的提交结果`,
      isUpdate ? repeatHint : { ...look, inputKeptText: isOpen ? inputKeptText : '' },
    )
  } else {
    const content = [lateResult.refusal, isOpen && '可以返回再提交。'].filter(Boolean).join('\n')
    void confirm({
      title: `“${name}”没有提交成功`,
      content,
      confirmText: '知道了',
      singleButton: true,
    })
  }
  runShowHooks()
}

async function askToCheck(
  title: string,
  { unknownText = '内容可能已经提交成功。', inputKeptText = '', look }: LostResponse,
) {
  const wantsToCheck = await confirm({
    title,
    content: unknownText + inputKeptText,
    confirmText: look?.text ?? '知道了',
    cancelText: '留在本页',
    singleButton: !look,
  })
  if (wantsToCheck) await look?.open()
}

/** For `look`: opens the page on top of the current one, unless it is already shown. */
export async function openUnlessShown(route: Route, query: QueryInput = {}) {
  const currentPage = topPage.value
  const isSameRoute = `/${currentPage?.route}` === route
  const queryEntries = Object.entries(toQuery(query))
  if (isSameRoute && queryEntries.every(([key, value]) => currentPage?.query[key] === value)) return
  await navigateTo(route, query)
}
