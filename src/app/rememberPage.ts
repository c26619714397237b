import { getPhoneUserId } from '@/store/phoneUser'
import { topPage } from './pageStack'

/**
 * Call this before awaiting a response. It returns a function that checks whether the user is still on the page. If
 * not, don't show or open anything.
 */
export function rememberPage(page = topPage.value) {
  return () => topPage.value === page
}

/**
 * Call this before sending a request. It returns a function that finds out, after the response, where the user is.
 * 'gone': the user has logged out, so don't show anything.
 */
export function rememberSender(page = topPage.value) {
  const sender = getPhoneUserId()
  const isStillHere = rememberPage(page)
  return () => {
    // Without a login at the start, the same user may have logged in since.
    if (sender && getPhoneUserId() !== sender) return 'gone'
    return isStillHere() ? 'here' : 'elsewhere'
  }
}
