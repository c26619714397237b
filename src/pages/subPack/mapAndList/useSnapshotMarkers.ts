import { reactive, shallowRef } from 'vue'
import type { ApiReply, Rows } from '@/api/client/request'
import type { SnapshotPoi } from '@/api/place/mapMarkCalls'

/** Loads the snapshots for a map. A response to an older request is ignored. */
export function useSnapshotMarkers(
  call: () => Promise<ApiReply<Partial<Rows<SnapshotPoi>> | null>>,
) {
  const rows = shallowRef<SnapshotPoi[]>([])
  const total = shallowRef(0)
  const failed = shallowRef(false)
  /** Whether the server has answered and found no snapshots here. */
  const none = shallowRef(false)
  let lastRequestId = 0

  async function load() {
    const requestId = ++lastRequestId
    const reply = await call().catch(() => undefined)
    if (requestId !== lastRequestId) return
    failed.value = reply?.code !== 200
    if (reply?.code !== 200) return
    rows.value = reply.data?.rows ?? []
    total.value = Number(reply.data?.total ?? 0)
    none.value = !rows.value.length
  }

  return reactive({ rows, total, failed, none, load })
}

export type SnapshotMarkers = ReturnType<typeof useSnapshotMarkers>
