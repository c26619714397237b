import { reactive, shallowRef } from 'vue'
import type { ApiReply, Rows } from '@/api/client/request'
import type { SnapshotPoi } from '@/api/place/mapMarkCalls'
import { onReturnAfterChange } from '@/app/savedChanges'
import { useRetry } from '@/app/useRetry'

/**
 * Loads the snapshots for a map, and reloads them after a save on another page. Ignores the response to an outdated
 * request.
 */
export function useSnapshotMarkers(
  fetchMarkers: () => Promise<ApiReply<Partial<Rows<SnapshotPoi>> | null>>,
) {
  const rows = shallowRef<SnapshotPoi[]>([])
  const total = shallowRef(0)
  const hasFailed = shallowRef(false)
  /** Whether the last successful response had no snapshots. False before the first one. */
  const isEmpty = shallowRef(false)
  let lastRequestId = 0

  async function load() {
    const requestId = ++lastRequestId
    hasFailed.value = false
    const reply = await fetchMarkers().catch(() => undefined)
    if (requestId !== lastRequestId) return
    hasFailed.value = reply?.code !== 200
    if (reply?.code !== 200) return
    rows.value = reply.data?.rows ?? []
    total.value = Number(reply.data?.total ?? 0)
    isEmpty.value = !rows.value.length
  }

  useRetry(() => (hasFailed.value ? 'failed' : 'loaded'), load)
  onReturnAfterChange(() => lastRequestId && load())
  return reactive({ rows, total, hasFailed, isEmpty, load })
}

export type SnapshotMarkers = ReturnType<typeof useSnapshotMarkers>
