import { computed } from 'vue'
import { mayEditVillage } from '@/api/village/villageCalls'
import { useRecord } from '@/components/page/useRecord'
import { useUserStore } from '@/store/useUserStore'

/** Whether the user may add, change and delete the village's records. The server tells; nobody else asks. */
export function useLayerEditRight(villageId: () => string) {
  const user = useUserStore()
  const { record } = useRecord(async () => {
    const { userId } = user.company_auth_info
    if (!userId || !villageId()) return { code: 200, data: null }
    const { code, data } = await mayEditVillage({ userId, villageId: villageId() })
    return { code, data: data ? { edit: true } : null }
  })
  return computed(() => !!record.value)
}
