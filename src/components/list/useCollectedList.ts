import type { Ref } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { type CollectedKind, uncollectItem } from '@/api/market/collectionCalls'
import { confirm } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'
import { type PagedListOptions, usePagedList } from './usePagedList'

type Page<Row> = ApiReply<{ records: Row[]; total: number }>

/** What the user has kept, one kind at a time, for a `CollectedPage`. */
export function useCollectedList<Row extends { id: string }>(
  kind: Ref<CollectedKind>,
  load: (page: { userId: string }) => Promise<Page<Row>>,
  options: Pick<PagedListOptions<Row>, 'reloadOnShow'> = {},
) {
  const user = useUserStore()
  const userId = () => user.company_auth_info.userId ?? ''
  const list = usePagedList<Row>((page) => load({ ...page, userId: userId() }), {
    ...options,
    filters: () => kind.value,
  })

  const askToDrop = ({ id: serviceId }: Row) =>
    confirm({
      title: '提示',
      content: '确定取消收藏吗？',
      async run() {
        const item = { userId: userId(), serviceId, serviceType: kind.value }
        const { code } = await uncollectItem(item)
        if (code !== 200) return false
        void list.reload()
      },
    })
  return { list, askToDrop }
}
