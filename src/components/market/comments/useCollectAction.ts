import { computed } from 'vue'
import type { CollectedKind } from '@/api/market/collectionCalls'
import CollectIcon from '~icons/tabler/star'
import CollectedIcon from '~icons/tabler/star-filled'
import { useCollection } from './useCollection'

/** The "收藏" button for an `ActionBar`. */
export const collectAction = (collected: boolean, act: () => unknown) => ({
  text: collected ? '已收藏' : '收藏',
  icon: collected ? CollectedIcon : CollectIcon,
  on: collected,
  act,
})

/**
 * An `ActionBar` with only the "收藏" button. If the user isn't logged in, the server's response to a tap opens the login
 * page.
 */
export function useCollectAction(kind: CollectedKind, id: () => string) {
  const { collected, load, toggle } = useCollection(kind, id)
  const side = computed(() => [collectAction(collected.value, toggle)])
  return { side, load }
}
