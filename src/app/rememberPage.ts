import { phoneHolder } from '@/store/phoneHolder'
import { topPage } from './pageStack'

/**
 * Call before awaiting a response. Returns a function that checks if the user is still on the page; if not, show and
 * open nothing.
 */
export function rememberPage(page = topPage.value) {
  return () => topPage.value === page
}

/**
 * Call before sending a request. Returns a function that locates the sender after the response; on 'gone', another user
 * has the phone, so show nothing.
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
