import { watch } from 'vue'
import { ownUserId } from '@/api/client/whoAsks'
import {
  type CollectedKind,
  collectItem,
  isItemCollected,
  uncollectItem,
} from '@/api/market/collectionCalls'
import { useUserStore } from '@/store/useUserStore'
import { useMark } from './useMark'

/** Whether an item is among the user's favourites, and a function to change that. The server checks the permission. */
export function useCollection(serviceType: CollectedKind, serviceId: () => string) {
  const user = useUserStore()
  const item = () => ({ userId: ownUserId(), serviceId: serviceId() })

  async function read() {
    if (!user.hasLogin) return false
    const { code, data } = await isItemCollected(item())
    return code === 200 ? !!data : undefined
  }
  const { marked, load, toggle } = useMark(read, async (set) => {
    const { code, data } = await (set ? collectItem : uncollectItem)({ ...item(), serviceType })
    return code === 200 ? (data ?? set) : undefined
  })

  // Loads the state again after a login.
  watch([() => user.hasLogin, serviceId], load, { immediate: true })
  return { collected: marked, load, toggle }
}
