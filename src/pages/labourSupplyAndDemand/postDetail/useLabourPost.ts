import type { CollectedKind } from '@/api/market/collectionCalls'
import { getMarketLabourPost } from '@/api/market/labourMarketCalls'
import { onEvent } from '@/app/events'
import { useCollectAction } from '@/components/market/comments/useCollectAction'
import { useRecord } from '@/components/page/useRecord'

/** A post with the user's collection of it. Both load again after a login, and after an application. */
export function useLabourPost(id: () => string, kind: CollectedKind) {
  const post = useRecord(() => getMarketLabourPost(id()))
  const { side, load } = useCollectAction(kind, id)
  onEvent('refreshData', () => Promise.all([post.load(), load()]))
  return { ...post, side }
}
