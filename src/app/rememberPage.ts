import { phoneHolder } from '@/store/phoneHolder'
import { topPage } from './pageStack'

/**
 * Called before waiting for an answer; the function that it returns tells whether the user is still on that page. If
 * not, say, show and open nothing.
 */
export function rememberPage(page = topPage.value) {
  return () => topPage.value === page
}

/**
 * Called before sending something; the function that it returns tells where the sender is by the time of the answer.
 * If somebody else uses the phone by then, he must learn nothing of it.
 */
export function rememberSender(page = topPage.value) {
  const sender = phoneHolder()
  const stillHere = rememberPage(page)
  return () => {
    // Somebody who sent it without a login may have logged in since.
    if (sender && phoneHolder() !== sender) return 'gone'
    return stillHere() ? 'here' : 'elsewhere'
  }
}
