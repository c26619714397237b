import { phoneHolder } from '@/store/phoneHolder'
import { topPage } from './pageStack'

/**
 * Call it before awaiting a response. The returned function returns whether the user is still on that page; if not,
 * show and open nothing.
 */
export function rememberPage(page = topPage.value) {
  return () => topPage.value === page
}

/**
 * Call it before sending a request. The returned function returns where the sender is when the response arrives. If
 * another user has the phone by then, show nothing.
 */
export function rememberSender(page = topPage.value) {
  const sender = phoneHolder()
  const isStillHere = rememberPage(page)
  return () => {
    // A user who sent it without a login may have logged in since.
    if (sender && phoneHolder() !== sender) return 'gone'
    return isStillHere() ? 'here' : 'elsewhere'
  }
}
