import { watch } from 'vue'
import { addCollect, cancelCollect, type CollectedKind, isCollect } from '@/api/collections'
import { useUserStore } from '@/store/user'
import { useMark } from './useMark'

/** Whether the user keeps something for later, and how that changes. The server decides who may. */
export function useCollection(serviceType: CollectedKind, serviceId: () => string) {
  const user = useUserStore()
  const item = () => ({ userId: user.company_auth_info.userId ?? '', serviceId: serviceId() })

  async function read() {
    if (!user.hasLogin) return false
    const { code, data } = await isCollect(item())
    return code === 200 ? !!data : undefined
  }
  const { marked, load, toggle } = useMark(read, async (set) => {
    const { code, data } = await (set ? addCollect : cancelCollect)({ ...item(), serviceType })
    return code === 200 ? (data ?? set) : undefined
  })

  // Whoever logs in meanwhile finds his own.
  watch([() => user.hasLogin, serviceId], load, { immediate: true })
  return { collected: marked, load, toggle }
}
