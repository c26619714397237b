import { watch } from 'vue'
import { ownUserId } from '@/api/client/whoAsks'
import {
  collectPedigree,
  isPedigreeCollected,
  uncollectPedigree,
} from '@/api/village/pedigreeCalls'
import { useMark } from '@/components/market/comments/useMark'
import { useUserStore } from '@/store/useUserStore'

/**
 * Whether the user has collected a pedigree. Without a login no request is sent, because the server would demand one.
 */
export function usePedigreeCollection(serviceId: string) {
  const user = useUserStore()
  const item = () => ({ userId: ownUserId(), serviceId })

  async function read() {
    if (!user.hasLogin) return false
    const { code, data } = await isPedigreeCollected(item())
    return code === 200 ? !!data : undefined
  }
  const { marked, load, toggle } = useMark(read, async (set) => {
    const change = set ? collectPedigree : uncollectPedigree
    const { code, data } = await change({ ...item(), serviceType: 'family' })
    return code === 200 ? (data ?? set) : undefined
  })

  watch(() => user.hasLogin, load, { immediate: true })
  return { collected: marked, toggle }
}
