import { computed } from 'vue'
import type { CollectedKind } from '@/api/collections'
import { getLabourDetail } from '@/api/labourMarket'
import { onEvent } from '@/app/events'
import { useCollection } from '@/components/reactions/useCollection'
import { useRecord } from '@/components/record'
import CollectIcon from '~icons/tabler/star'
import CollectedIcon from '~icons/tabler/star-filled'

/** A post with the user's collection of it. Both load again after a login, and after an application. */
export function usePost(id: () => string, kind: CollectedKind) {
  const post = useRecord(() => getLabourDetail(id()), { once: true })
  const { collected, load, toggle } = useCollection(kind, id)
  onEvent('refreshData', () => Promise.all([post.load(), load()]))

  // The server asks for a login where one is missing, and the user comes back here.
  const side = computed(() => [
    {
      text: collected.value ? '已收藏' : '收藏',
      icon: collected.value ? CollectedIcon : CollectIcon,
      on: collected.value,
      act: toggle,
    },
  ])
  return { ...post, side }
}
