import { phoneHolder } from '@/store/phoneHolder'
import { topPage } from './pageStack'

/**
 * For a tap whose answer takes its time: the function tells whether the user is still where he tapped. Nothing is
 * said, shown or opened over another page.
 */
export function rememberPage(page = topPage.value) {
  return () => topPage.value === page
}

/**
 * For what was sent: the function tells where its sender is by the time of the answer. By then somebody else may hold
 * the phone, and he is told nothing of it.
 */
export function rememberSender(page = topPage.value) {
  const sender = phoneHolder()
  const stillHere = rememberPage(page)
  return () => {
    // Who sent it without a login may have one by now.
    if (sender && phoneHolder() !== sender) return 'gone'
    return stillHere() ? 'here' : 'elsewhere'
  }
}
