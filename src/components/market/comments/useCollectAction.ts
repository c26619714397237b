import { computed } from 'vue'
import type { CollectedKind } from '@/api/market/collectionCalls'
import CollectIcon from '~icons/tabler/star'
import CollectedIcon from '~icons/tabler/star-filled'
import { useCollection } from './useCollection'

/** "收藏" for an `ActionBar`. */
export const collectAction = (collected: boolean, act: () => unknown) => ({
  text: collected ? '已收藏' : '收藏',
  icon: collected ? CollectedIcon : CollectIcon,
  on: collected,
  act,
})

/** The same, alone in its bar. Whoever taps it without a login is led there by the server's answer. */
export function useCollectAction(kind: CollectedKind, id: () => string) {
  const { collected, load, toggle } = useCollection(kind, id)
  const side = computed(() => [collectAction(collected.value, toggle)])
  return { side, load }
}
