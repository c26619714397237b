import { computed } from 'vue'
import type { CollectedKind } from '@/api/market/collectionCalls'
import CollectIcon from '~icons/tabler/star'
import CollectedIcon from '~icons/tabler/star-filled'
import { useCollection } from './useCollection'

/** "收藏" for an `ActionBar`. Whoever taps it without a login is led there by the server's answer. */
export function useCollectAction(kind: CollectedKind, id: () => string) {
  const { collected, load, toggle } = useCollection(kind, id)
  const side = computed(() => [
    {
      text: collected.value ? '已收藏' : '收藏',
      icon: collected.value ? CollectedIcon : CollectIcon,
      on: collected.value,
      act: toggle,
    },
  ])
  return { side, load }
}
