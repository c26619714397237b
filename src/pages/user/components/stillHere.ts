import { usePage } from '@/app/page'
import { topPage } from '@/app/pageStack'

/** Whether the user is still on this page: a late answer must not close the page that came after. */
export function useStillHere() {
  const page = usePage()
  return () => topPage.value === page
}
