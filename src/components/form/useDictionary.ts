import { computed } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { useRecord } from '../page/useRecord'

/**
 * The entries of a dictionary that a page can do without for a while: none until they are here. When a broken
 * line has kept them away, they are asked for again.
 */
export function useDictionary<Entry>(load: () => Promise<ApiReply<Entry[] | null>>) {
  const { record } = useRecord(load, { once: true })
  return computed(() => record.value ?? [])
}
