import { watch } from 'vue'
import { addCollect, cancelCollect, isCollect } from '@/api/pedigree'
import { useMark } from '@/components/reactions/useMark'
import { useUserStore } from '@/store/user'

/** Whether the user has collected a pedigree. Nobody logged out has; the server sends him to the login. */
export function usePedigreeCollection(serviceId: string) {
  const user = useUserStore()
  const item = () => ({ userId: user.company_auth_info.userId ?? '', serviceId })

  async function read() {
    if (!user.hasLogin) return false
    const { code, data } = await isCollect(item())
    return code === 200 ? !!data : undefined
  }
  const { marked, load, toggle } = useMark(read, async (set) => {
    const change = set ? addCollect : cancelCollect
    const { code, data } = await change({ ...item(), serviceType: 'family' })
    return code === 200 ? (data ?? set) : undefined
  })

  watch(() => user.hasLogin, load, { immediate: true })
  return { collected: marked, toggle }
}
