import { ref, watch } from 'vue'
import { cancelCollect, isCollected, tUserCollect } from '@/api/clap'
import { noAnswer, toast } from '@/app/messages'
import { useCacheStore } from '@/store/cache'
import { useUserStore } from '@/store/user'

/** Whether the user keeps a snapshot, and how that changes. */
export function useKeptSnapshot(clapId: string, changed: () => unknown) {
  const user = useUserStore()
  const cache = useCacheStore()
  const kept = ref(false)
  let changes = false

  const collection = () => ({ clapId, userId: user.company_auth_info.userId ?? '' })

  async function load() {
    const reply = user.hasLogin ? await isCollected(collection()).catch(() => undefined) : undefined
    // The message tells.
    kept.value = reply?.code === 200 && reply.msg !== '待收藏'
  }

  async function toggle() {
    if (!user.hasLogin) return toast('请用户登录后再来')
    if (changes) return
    changes = true
    const change = kept.value ? cancelCollect : tUserCollect
    const reply = await change(collection()).catch(() => toast(noAnswer))
    changes = false
    if (reply?.code !== 200) return
    kept.value = !kept.value
    // The home tab's list lies below, and stays as it is.
    if (kept.value) cache.INCREASE_LIKE(clapId)
    else cache.DECREASE_LIKE(clapId)
    changed()
  }

  watch(() => user.hasLogin, load, { immediate: true })
  return { kept, toggle }
}
