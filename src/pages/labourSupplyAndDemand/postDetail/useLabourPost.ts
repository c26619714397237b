import type { CollectedKind } from '@/api/market/collectionCalls'
import { getMarketLabourPost } from '@/api/market/labourMarketCalls'
import { useCollectAction } from '@/components/market/comments/useCollectAction'
import { useRecord } from '@/components/page/useRecord'

/** Loads a post and whether it is one of the user's favourites. */
export function useLabourPost(id: () => string, kind: CollectedKind) {
  const post = useRecord(() => getMarketLabourPost(id()))
  const { sideActions } = useCollectAction(kind, id)
  return { ...post, sideActions }
}
