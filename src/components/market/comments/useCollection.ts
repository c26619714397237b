import { watch } from 'vue'
import { getOwnUserId } from '@/api/client/callsWithLogin'
import {
  type CollectedKind,
  collectItem,
  isItemCollected,
  uncollectItem,
} from '@/api/market/collectionCalls'
import { useUserStore } from '@/store/useUserStore'
import { useMark } from './useMark'

/** Returns whether a record is among the user's favourites, and a function to add or remove it. */
export function useCollection(serviceType: CollectedKind, serviceId: () => string) {
  const user = useUserStore()
  const buildQuery = () => ({ userId: getOwnUserId(), serviceId: serviceId() })

  async function loadState() {
    if (!user.hasLogin) return false
    const { code, data } = await isItemCollected(buildQuery())
    return code === 200 ? !!data : undefined
  }
  const { marked, load, toggle } = useMark(loadState, async (shouldCollect) => {
    const { code, data } = await (shouldCollect ? collectItem : uncollectItem)({
      ...buildQuery(),
      serviceType,
    })
    return code === 200 ? (data ?? shouldCollect) : undefined
  })

  // Loads the state now, after a login or logout, and for another record.
  watch([() => user.hasLogin, serviceId], load, { immediate: true })
  return { collected: marked, load, toggle }
}
