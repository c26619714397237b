import { watch } from 'vue'
import { getOwnUserId } from '@/api/client/callsWithLogin'
import {
  collectSnapshot,
  isSnapshotCollected,
  uncollectSnapshot,
} from '@/api/village/snapshotCalls'
import { toast } from '@/app/messages'
import { useMark } from '@/components/market/comments/useMark'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'

/** Returns whether a snapshot is one of the user's favourites, and a function to add or remove it. */
export function useSnapshotCollection(clapId: string, onChange: () => unknown) {
  const user = useUserStore()
  const cache = useCacheStore()
  const getRequestData = () => ({ clapId, userId: getOwnUserId() })

  async function loadState() {
    if (!user.hasLogin) return false
    const { code, msg } = await isSnapshotCollected(getRequestData())
    // The response contains the state only as text, in `msg`.
    return code === 200 ? msg !== '待收藏' : undefined
  }
  const { marked, load, toggle } = useMark(loadState, async (shouldCollect) => {
    const { code } = await (shouldCollect ? collectSnapshot : uncollectSnapshot)(getRequestData())
    if (code !== 200) return undefined
    // The latest snapshots in the store aren't reloaded, so this one's count is updated here.
    if (shouldCollect) cache.INCREASE_LIKE(clapId)
    else cache.DECREASE_LIKE(clapId)
    onChange()
    return shouldCollect
  })

  watch(() => user.hasLogin, load, { immediate: true })
  return {
    isCollected: marked,
    toggle: () => (user.hasLogin ? toggle() : toast('请用户登录后再来')),
  }
}
