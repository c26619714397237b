import { watch } from 'vue'
import { getOwnUserId } from '@/api/client/callsWithLogin'
import {
  collectPedigree,
  isPedigreeCollected,
  uncollectPedigree,
} from '@/api/village/pedigreeCalls'
import { useMark } from '@/components/market/comments/useMark'
import { useUserStore } from '@/store/useUserStore'

/**
 * Returns whether a pedigree is one of the user's favourites, and a function that changes it. For guests, the state
 * isn't requested, because the server would demand a login.
 */
export function usePedigreeCollection(serviceId: string) {
  const user = useUserStore()
  const getTarget = () => ({ userId: getOwnUserId(), serviceId })

  async function loadState() {
    if (!user.hasLogin) return false
    const { code, data } = await isPedigreeCollected(getTarget())
    return code === 200 ? !!data : undefined
  }
  const { marked, load, toggle } = useMark(loadState, async (isCollected) => {
    const changeState = isCollected ? collectPedigree : uncollectPedigree
    const { code, data } = await changeState({ ...getTarget(), serviceType: 'family' })
    return code === 200 ? (data ?? isCollected) : undefined
  })

  watch(() => user.hasLogin, load, { immediate: true })
  return { isCollected: marked, toggle }
}
