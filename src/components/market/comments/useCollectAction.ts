import { computed } from 'vue'
import type { CollectedKind } from '@/api/market/collectionCalls'
import CollectIcon from '~icons/tabler/star'
import CollectedIcon from '~icons/tabler/star-filled'
import { useCollection } from './useCollection'

/** Returns the "收藏" button for an `ActionBar`. `act` runs on a tap. */
export const createCollectAction = (isCollected: boolean, act: () => unknown) => ({
  text: isCollected ? '已收藏' : '收藏',
  icon: isCollected ? CollectedIcon : CollectIcon,
  on: isCollected,
  act,
})

/**
 * Returns a list with the "收藏" button, for the side actions of an `ActionBar`. If the user isn't logged in, the
 * server's response to a tap opens the login page.
 */
export function useCollectAction(kind: CollectedKind, id: () => string) {
  const { collected, load, toggle } = useCollection(kind, id)
  const sideActions = computed(() => [createCollectAction(collected.value, toggle)])
  return { sideActions, load }
}
