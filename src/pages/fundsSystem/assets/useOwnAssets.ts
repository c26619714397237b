import { computed } from 'vue'
import type { ApiReply, Rows } from '@/api/client/request'
import type { getDeclarableProducts, getDeclarableResources } from '@/api/money/fundCalls'
import { usePagedList } from '@/components/list/usePagedList'
import { usePicks } from '@/components/list/usePicks'

type Search = Parameters<typeof getDeclarableResources | typeof getDeclarableProducts>[0]

/** Assets of one kind that belong to the user's entity, and the selected ones. */
export function useOwnAssets<Row extends { id: string }>(
  businessId: string,
  call: (search: Search) => Promise<ApiReply<Rows<Row>>>,
) {
  const list = usePagedList((page) =>
    call({ ...page, businessId, orderLx: 3, orderRole: 2, shzt: 1, fbzt: 1 }),
  )
  const picks = usePicks<Row>()
  /** In the order of the list, not in the order of selection. */
  const ids = computed(() => list.rows.value.filter(picks.has).map(({ id }) => id))
  return { list, picks, ids }
}
