import { watch } from 'vue'
import { ownUserId } from '@/api/client/whoAsks'
import {
  collectSnapshot,
  isSnapshotCollected,
  uncollectSnapshot,
} from '@/api/village/snapshotCalls'
import { toast } from '@/app/messages'
import { useMark } from '@/components/market/comments/useMark'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'

/** Whether the user has collected a snapshot, with a function to change it. */
export function useSnapshotCollection(clapId: string, onChange: () => unknown) {
  const user = useUserStore()
  const cache = useCacheStore()
  const collection = () => ({ clapId, userId: ownUserId() })

  async function read() {
    if (!user.hasLogin) return false
    const { code, msg } = await isSnapshotCollected(collection())
    // Only `msg` has the state.
    return code === 200 ? msg !== '待收藏' : undefined
  }
  const { marked, load, toggle } = useMark(read, async (set) => {
    const { code } = await (set ? collectSnapshot : uncollectSnapshot)(collection())
    if (code !== 200) return undefined
    // The home tab's list isn't reloaded, so its count is updated here.
    if (set) cache.INCREASE_LIKE(clapId)
    else cache.DECREASE_LIKE(clapId)
    onChange()
    return set
  })

  watch(() => user.hasLogin, load, { immediate: true })
  return {
    kept: marked,
    toggle: () => (user.hasLogin ? toggle() : toast('请用户登录后再来')),
  }
}
