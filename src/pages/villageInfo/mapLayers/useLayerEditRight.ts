import { computed } from 'vue'
import { ownUserId } from '@/api/client/whoAsks'
import { mayEditVillage } from '@/api/village/villageCalls'
import { useRecord } from '@/components/page/useRecord'

/**
 * Whether the user may add, change and delete the village's records. The server decides; for users who are logged out,
 * no request is sent.
 */
export function useLayerEditRight(villageId: () => string) {
  const { record } = useRecord(
    async () => {
      const userId = ownUserId()
      if (!userId || !villageId()) return { code: 200, data: null }
      const { code, data } = await mayEditVillage({ userId, villageId: villageId() })
      return { code, data: data ? { edit: true } : null }
    },
    { reloadOnShow: true },
  )
  return computed(() => !!record.value)
}
