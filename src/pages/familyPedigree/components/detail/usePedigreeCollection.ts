import { ref, watch } from 'vue'
import { addCollect, cancelCollect, isCollect } from '@/api/pedigree'
import { oneTap } from '@/components/tapThrottle'
import { useUserStore } from '@/store/user'

/** Whether the user has collected a pedigree. Nobody logged out has; the server sends him to the login. */
export function usePedigreeCollection(serviceId: string) {
  const user = useUserStore()
  const collected = ref(false)
  const item = () => ({ userId: user.company_auth_info.userId ?? '', serviceId })

  async function load() {
    const reply = user.hasLogin ? await isCollect(item()).catch(() => undefined) : undefined
    collected.value = !!reply?.data
  }

  const toggle = oneTap(async () => {
    const change = collected.value ? cancelCollect : addCollect
    const { code, data } = await change({ ...item(), serviceType: 'family' })
    if (code === 200) collected.value = !!data
  })

  watch(() => user.hasLogin, load, { immediate: true })
  return { collected, toggle }
}
