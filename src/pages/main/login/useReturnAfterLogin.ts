import { loginInterrupts } from '@/api/client/askForLogin'
import { getPreviousEntityId, hasUserChanged } from '@/api/client/session'
import { chooseEntity } from '@/api/people/currentEntity'
import { emit } from '@/app/events'
import { useNavigation } from '@/app/pageHooks'
import { reLaunch } from '@/app/pageStack'

/**
 * Returns to the page that asked for the login, or to the home tab if none did. A different user also starts there: the
 * open pages and their input belong to the previous one.
 */
export function useReturnAfterLogin() {
  const { navigateBack } = useNavigation()
  return () => {
    if (hasUserChanged()) return reLaunch('/pages/homePage/index/index')
    const entity = loginInterrupts() && getPreviousEntityId()
    // A login selects the user's first entity, so the one that was in use before is restored.
    if (entity) chooseEntity(entity)
    // Records that were loaded without a login don't show yet what this user has collected or applied for.
    emit('refreshData', undefined)
    return navigateBack()
  }
}
