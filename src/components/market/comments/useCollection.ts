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

/** Whether the user keeps something for later, and how that changes. The server decides who may. */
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

  // Whoever logs in meanwhile finds his own.
  watch([() => user.hasLogin, serviceId], load, { immediate: true })
  return { collected: marked, load, toggle }
}
