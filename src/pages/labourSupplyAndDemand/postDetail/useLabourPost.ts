import type { CollectedKind } from '@/api/market/collectionCalls'
import { getMarketLabourPost } from '@/api/market/labourMarketCalls'
import { onEvent } from '@/app/events'
import { useCollectAction } from '@/components/market/comments/useCollectAction'
import { useRecord } from '@/components/page/useRecord'

/** Loads a post and whether it is one of the user's favourites. Reloads both after a login and after an application. */
export function useLabourPost(id: () => string, kind: CollectedKind) {
  const post = useRecord(() => getMarketLabourPost(id()))
  const { sideActions, load } = useCollectAction(kind, id)
  onEvent('refreshData', () => Promise.all([post.load(), load()]))
  return { ...post, sideActions }
}
