import { computed } from 'vue'
import { checkUserHavePermission } from '@/api/villages'
import { useRecord } from '@/components/record'
import { useUserStore } from '@/store/user'

/** Whether the user may add, change and delete the village's records. The server tells; nobody else asks. */
export function useEditRight(villageId: () => string) {
  const user = useUserStore()
  const { record } = useRecord(async () => {
    const { userId } = user.company_auth_info
    if (!userId || !villageId()) return { code: 200, data: null }
    const { code, data } = await checkUserHavePermission({ userId, villageId: villageId() })
    return { code, data: data ? { edit: true } : null }
  })
  return computed(() => !!record.value)
}
