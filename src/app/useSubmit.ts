import { computed, ref } from 'vue'
import { network } from '@/device/network'
import { useUserStore } from '@/store/useUserStore'
import type { Route } from './featurePackage'
import { confirm, mustWaitForResponse, networkErrorText, toast } from './messages'
import { createRefusal, NotSentError, type Outcome, type Refusal } from './outcome'
import { onBackPress, registerUnsavedCheck, useNavigation, usePage } from './pageHooks'
import { type QueryInput, toQuery } from './pageLink'
import { getContextBelow, mountedPages, navigateTo, runShowHooks, topPage } from './pageStack'
import { rememberSender } from './rememberPage'

/** What to do if the response to a save is lost: the record may have been stored anyway. */
export interface LostResponse {
  /** The record already exists, so saving it again does no harm. */
  isUpdate?: boolean
  /** Message if it is safe to retry. */
  retryText?: string
  /** Asks the server if the record was stored. If this returns undefined or fails, the outcome stays unknown. */
  wasStored?: () => Promise<boolean | undefined>
  /** Message if a new record may or may not be stored, shown even after the user has left. */
  unknownText?: string
  /** Added to `unknownText` while the user's input is still there. */
  inputKeptText?: string
  /** Button that opens a page to check the outcome, also shown after leaving. */
  checkButton?: { text: string; open: () => unknown }
}

export interface Submission {
  /** Name for messages; defaults to the page's title. */
  name?: string
  /**
   * Reloads lists and pages that show the record, after it is stored or if the outcome is unknown, so that the user can
   * check there.
   */
  refresh?: () => unknown
  /** Clears the form once the record is stored, even if the user has left, so that the form doesn't look unsent. */
  clearForm?: () => unknown
  /** Navigates on and reports the success, if the user is still on the page. */
  onSuccess?: () => unknown
  /** Runs `onSuccess` even if the user has left, since it affects every page, like a new login. */
  evenIfUserLeft?: boolean
  lostResponse?: LostResponse
}

/**
 * Submits, ignores further taps until the response, and reports the result. On the page, the message is the page's own;
 * after the user has left, it includes the submission's `name`; another user sees none. A new record that may be stored
 * is never reported as failed.
 */
export function useSubmit<Args extends unknown[]>(
  save: (...args: Args) => Promise<Outcome>,
  submission: () => Submission,
) {
  const page = usePage()
  const { navigateBack } = useNavigation()
  const sentAt = ref<number>()
  let responseController = new AbortController()
  /** Whether the record was sent, but isn't known to be stored. */
  let isUnconfirmed = false
  // Keeps the page open while an expired login is renewed on top of it.
  registerUnsavedCheck(() => isUnconfirmed)

  async function askToLeave() {
    const isLeaving = await confirm({
      title: '还在提交，确定离开吗？',
      content: '离开后，有了结果会告诉您。',
      confirmText: '离开',
      cancelText: '继续等待',
      closeSignal: responseController.signal,
    })
    if (isLeaving) await navigateBack()
  }

  onBackPress(() => {
    // After the response, the user can leave without a confirmation.
    if (sentAt.value === undefined || responseController.signal.aborted) return false
    if (!mustWaitForResponse(sentAt.value)) void askToLeave()
    return true
  })

  async function submit(...args: Args) {
    if (sentAt.value !== undefined) return
    sentAt.value = performance.now()
    responseController = new AbortController()
    isUnconfirmed = true
    if (page) page.reportsOutcome = true
    const locateSender = rememberSender(page)
    try {
      const submitResult = await awaitResult(save(...args), submission().lostResponse)
      responseController.abort()
      const isRefused = typeof submitResult === 'object'
      // After a refusal, only the end of the login keeps the page open.
      isUnconfirmed = submitResult === 'unknown' || (isRefused && !useUserStore().hasLogin)
      const {
        name = page?.title,
        refresh,
        clearForm,
        onSuccess,
        evenIfUserLeft,
        lostResponse = {},
      } = submission()
      if (submitResult === 'stored') clearForm?.()
      const senderState = locateSender()
      if (senderState === 'gone') return
      // The login page is on top and returns to this page, so an error message would only disturb.
      const mustLogIn = topPage.value?.route === 'pages/login/login' && getContextBelow() === page
      if (isRefused && mustLogIn) return
      if (!isRefused) refresh?.()
      const isHere = senderState === 'here'
      if (submitResult === 'stored' && (isHere || evenIfUserLeft)) await onSuccess?.()
      else if (isHere) showResultHere(submitResult, lostResponse)
      else
        showResultElsewhere(submitResult, lostResponse, {
          name,
          isOpen: !!page && mountedPages.value.includes(page),
        })
    } finally {
      responseController.abort()
      sentAt.value = undefined
      if (page) page.reportsOutcome = false
    }
  }

  return { sending: computed(() => sentAt.value !== undefined), submit }
}

/** Result of a submission. "unknown": the record may or may not be stored. */
type SubmitResult = 'stored' | 'unknown' | Refusal

async function awaitResult(
  savePromise: Promise<Outcome>,
  lostResponse: LostResponse = {},
): Promise<SubmitResult> {
  // If the phone is offline, nothing was sent and nothing can be stored.
  const isOfflinePromise = network.type().then(
    (type) => type === 'none',
    () => false,
  )
  try {
    const outcome = await savePromise
    if ('refusal' in outcome) return outcome
    // The API client has already shown the message to a user on this page.
    return outcome.code === 200 ? 'stored' : createRefusal(outcome.msg ?? '', { isShown: true })
  } catch (cause) {
    console.error(cause)
    if (cause instanceof NotSentError) return createRefusal(cause.message)
    const { wasStored, retryText = networkErrorText } = lostResponse
    const isStored = (await isOfflinePromise) ? false : await wasStored?.().catch(() => undefined)
    if (isStored === undefined) return 'unknown'
    return isStored ? 'stored' : createRefusal(retryText)
  }
}

function showResultHere(saveResult: SubmitResult, lostResponse: LostResponse) {
  if (saveResult === 'unknown') {
    if (lostResponse.isUpdate) toast(lostResponse.retryText ?? networkErrorText)
    else void askToCheck('没有收到提交结果', lostResponse)
  } else if (saveResult !== 'stored' && !saveResult.isShown) toast(saveResult.refusal)
}

/**
 * Reports the result after the user has left. The page and its input are usually gone, so the message says what was
 * submitted. Also refreshes the data of the current page.
 */
function showResultElsewhere(
  lateResult: SubmitResult,
  lostResponse: LostResponse,
  { name = '刚才的内容', isOpen }: { name?: string; isOpen: boolean },
) {
  if (lateResult === 'stored') toast(`“${name}”已提交成功`)
  else if (lateResult === 'unknown') {
    const { isUpdate, inputKeptText, ...otherOptions } = lostResponse
    const repeatHint = { unknownText: '可能已经提交成功，再提交一次也没关系。' }
    void askToCheck(
      `没有收到“${name}”的提交结果`,
      isUpdate ? repeatHint : { ...otherOptions, inputKeptText: isOpen ? inputKeptText : '' },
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
  { unknownText = '内容可能已经提交成功。', inputKeptText = '', checkButton }: LostResponse,
) {
  const wantsToCheck = await confirm({
    title,
    content: unknownText + inputKeptText,
    confirmText: checkButton?.text ?? '知道了',
    cancelText: '留在本页',
    singleButton: !checkButton,
  })
  if (wantsToCheck) await checkButton?.open()
}

/** For `checkButton`: opens a page on top of the current one, unless it is already shown. */
export async function openPageUnlessShown(route: Route, query: QueryInput = {}) {
  const currentPage = topPage.value
  const isSameRoute = `/${currentPage?.route}` === route
  const queryEntries = Object.entries(toQuery(query))
  if (isSameRoute && queryEntries.every(([key, value]) => currentPage?.query[key] === value)) return
  await navigateTo(route, query)
}
