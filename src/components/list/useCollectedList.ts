import type { Ref } from 'vue'
import { getOwnUserId } from '@/api/client/callsWithLogin'
import type { ApiReply } from '@/api/client/request'
import { type CollectedKind, uncollectItem } from '@/api/market/collectionCalls'
import { askToRemove } from '../page/askToRemove'
import { type PagedListOptions, usePagedList } from './usePagedList'

type RecordsReply<Row> = ApiReply<{ records: Row[]; total: number }>

/** List of the user's favourites of the selected kind, for a `CollectedPage`. */
export function useCollectedList<Row extends { id: string }>(
  kind: Ref<CollectedKind>,
  load: (page: { userId: string }) => Promise<RecordsReply<Row>>,
  options: Pick<PagedListOptions<Row>, 'reloadOnShow'> = {},
) {
  const list = usePagedList<Row>((page) => load({ ...page, userId: getOwnUserId() }), {
    ...options,
    dependencies: () => kind.value,
  })

  const confirmRemoval = ({ id: serviceId }: Row) =>
    askToRemove({
      title: '提示',
      content: '确定取消收藏吗？',
      danger: false,
      remove: () => uncollectItem({ userId: getOwnUserId(), serviceId, serviceType: kind.value }),
      refresh: list.refresh,
    })
  return { list, confirmRemoval }
}
