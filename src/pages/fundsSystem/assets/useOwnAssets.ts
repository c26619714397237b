import { computed } from 'vue'
import type { ApiReply, Rows } from '@/api/client/request'
import type { getDeclarableProducts, getDeclarableResources } from '@/api/money/fundCalls'
import { usePagedList } from '@/components/list/usePagedList'
import { useRowSelection } from '@/components/list/useRowSelection'

type Search = Parameters<typeof getDeclarableResources | typeof getDeclarableProducts>[0]

/** Lists the resources or products that an entity may use in a declaration, and keeps track of the selected ones. */
export function useOwnAssets<Row extends { id: string }>(
  businessId: string,
  getAssets: (search: Search) => Promise<ApiReply<Rows<Row>>>,
) {
  const list = usePagedList((page) =>
    getAssets({ ...page, businessId, orderLx: 3, orderRole: 2, shzt: 1, fbzt: 1 }),
  )
  const selection = useRowSelection<Row>()
  /** Ids in the order of the list, not in the order of selection. */
  const selectedIds = computed(() =>
    list.rows.value.filter(selection.isSelected).map(({ id }) => id),
  )
  return { list, selection, selectedIds }
}
