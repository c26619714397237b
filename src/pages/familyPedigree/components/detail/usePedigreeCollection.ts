import { ref, watch } from 'vue'
import { addCollect, cancelCollect, isCollect } from '@/api/pedigree'
import { noAnswer, toast } from '@/app/messages'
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
    const reply = await change({ ...item(), serviceType: 'family' }).catch(() => toast(noAnswer))
    if (reply?.code !== 200) return
    collected.value = !!reply.data
    await load()
  })

  watch(() => user.hasLogin, load, { immediate: true })
  return { collected, toggle }
}
