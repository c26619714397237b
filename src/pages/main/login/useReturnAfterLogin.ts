import { isInterruptedByLogin } from '@/api/client/askForLogin'
import { getExpiredLogin, hasUserChanged } from '@/api/client/session'
import { chooseEntity, setCurrentEntity } from '@/api/people/currentEntity'
import { emit } from '@/app/events'
import { useNavigation } from '@/app/pageHooks'
import { reLaunch } from '@/app/pageStack'

/**
 * Returns a function to call after a login. It goes back from the login page to the previous page, or to the home tab if
 * there is none; if the user has left the login page meanwhile, it stays on the current page. If the login of a different
 * user had expired, it always opens the home tab, because the open pages and their input belong to that user.
 */
export function useReturnAfterLogin() {
  const { navigateBack } = useNavigation()
  const isInterruption = isInterruptedByLogin()
  return () => {
    if (hasUserChanged()) return reLaunch('/pages/homePage/index/index')
    const { jyztId, chosenEntityId = jyztId } = (isInterruption && getExpiredLogin()) || {}
    // A login selects the user's first business entity, so the one selected before is restored. An administrator's
    // current entity may be another user's: it doesn't become the administrator's own.
    if (chosenEntityId) chooseEntity(chosenEntityId)
    if (jyztId) setCurrentEntity(jyztId)
    // Reloads records that were loaded without a login: they don't include the user's favourites and applications yet.
    emit('refreshData', undefined)
    return navigateBack()
  }
}
