import { computed } from 'vue'
import { getOwnUserId } from '@/api/client/callsWithLogin'
import { mayEditVillage } from '@/api/village/villageCalls'
import { useRecord } from '@/components/page/useRecord'

/**
 * Whether the user may add, change and delete the village's records, according to the server. Users who are logged out
 * may not, so no request is sent for them.
 */
export function useVillageEditRight(villageId: () => string) {
  const { record } = useRecord(
    async () => {
      const userId = getOwnUserId()
      if (!userId || !villageId()) return { code: 200, data: null }
      const { code, data } = await mayEditVillage({ userId, villageId: villageId() })
      return { code, data: data ? { canEdit: true } : null }
    },
    { reloadOnShow: true, recordKey: () => `${villageId()} ${getOwnUserId()}` },
  )
  return computed(() => !!record.value)
}
