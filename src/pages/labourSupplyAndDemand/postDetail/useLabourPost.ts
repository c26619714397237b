import type { CollectedKind } from '@/api/collections'
import { getLabourDetail } from '@/api/labourMarket'
import { onEvent } from '@/app/events'
import { useCollectAction } from '@/components/reactions/collectAction'
import { useRecord } from '@/components/record'

/** A post with the user's collection of it. Both load again after a login, and after an application. */
export function usePost(id: () => string, kind: CollectedKind) {
  const post = useRecord(() => getLabourDetail(id()), { once: true })
  const { side, load } = useCollectAction(kind, id)
  onEvent('refreshData', () => Promise.all([post.load(), load()]))
  return { ...post, side }
}
