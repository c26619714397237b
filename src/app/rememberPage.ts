import { topPage } from './pageStack'

/**
 * For a tap whose answer takes its time: the function tells whether the user is still where he tapped. Nothing is
 * said, shown or opened over another page.
 */
export function rememberPage() {
  const page = topPage.value
  return () => topPage.value === page
}
