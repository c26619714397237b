import type { CollectedKind } from '@/api/market/collectionCalls'
import { getMarketLabourPost } from '@/api/market/labourMarketCalls'
import { onEvent } from '@/app/events'
import { useCollectAction } from '@/components/market/comments/useCollectAction'
import { useRecord } from '@/components/page/useRecord'

/** Loads a post, and whether the user has collected it. Both are reloaded after a login and after an application. */
export function useLabourPost(id: () => string, kind: CollectedKind) {
  const post = useRecord(() => getMarketLabourPost(id()))
  const { side, load } = useCollectAction(kind, id)
  onEvent('refreshData', () => Promise.all([post.load(), load()]))
  return { ...post, side }
}
