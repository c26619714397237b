/*
 * Keeps a `collected` flag in step with the server for one item and the current user. `load` asks
 * for the state at setup and whenever the login or the item changes; `toggle` sends the change and
 * then loads again.
 */
import { ref, watch } from 'vue'
import { addCollect, cancelCollect, type CollectedKind, isCollect } from '@/api/collections'
import { noAnswer, toast } from '@/app/messages'
import { useUserStore } from '@/store/user'

/** Whether the user keeps something for later, and how that changes. The server decides who may. */
export function useCollection(serviceType: CollectedKind, serviceId: () => string) {
  const user = useUserStore()
  const collected = ref(false)
  let question = 0
  let changes = false

  async function load() {
    // Numbers each request. If the item changes while a reply is pending, the older reply no
    // longer matches and is dropped.
    const asked = ++question
    const { userId = '' } = user.company_auth_info
    // Logged out, the answer is a local "no" without a request. It still takes a number, so a
    // pending reply can't set the flag afterwards.
    const reply = user.hasLogin
      ? await isCollect({ userId, serviceId: serviceId() }).catch(() => undefined)
      : { code: 200, data: false }
    if (asked === question && reply?.code === 200) collected.value = !!reply.data
  }

  async function toggle() {
    // Ignores further taps until the reply is there; otherwise a second tap would send the same
    // change again, as `collected` hasn't switched yet.
    if (changes) return
    changes = true
    const { userId = '' } = user.company_auth_info
    const change = collected.value ? cancelCollect : addCollect
    const reply = await change({ userId, serviceId: serviceId(), serviceType }).catch(() =>
      toast(noAnswer),
    )
    changes = false
    // A refused or failed change leaves the flag as it was.
    if (reply?.code !== 200) return
    collected.value = !!reply.data
    await load()
  }

  // Whoever logs in meanwhile finds his own.
  watch([() => user.hasLogin, serviceId], load, { immediate: true })
  return { collected, load, toggle }
}
