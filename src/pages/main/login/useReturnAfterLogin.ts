import { loginInterrupts } from '@/api/client/askForLogin'
import { entityBefore, tookOverPhone } from '@/api/client/session'
import { chooseEntity } from '@/api/people/currentEntity'
import { emit } from '@/app/events'
import { useNavigation } from '@/app/pageHooks'
import { reLaunch } from '@/app/pageStack'

/**
 * Leads back to the page that asked for the login, or to the home tab where none did. Somebody else than before
 * starts there as well: the open pages, and what was typed into them, are not his.
 */
export function useReturnAfterLogin() {
  const { navigateBack } = useNavigation()
  return () => {
    if (tookOverPhone()) return reLaunch('/pages/homePage/index/index')
    const entity = loginInterrupts() && entityBefore()
    // A login starts with the user's first entity: he would go on in another than the one he was working for.
    if (entity) chooseEntity(entity)
    // A record that was read as nobody's does not tell yet what this user has collected or applied for.
    emit('refreshData', undefined)
    return navigateBack()
  }
}
