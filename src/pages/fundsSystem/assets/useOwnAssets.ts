import { computed } from 'vue'
import type { getProductList, GettResourseList } from '@/api/funds'
import type { ApiReply, Rows } from '@/api/request'
import { usePagedList } from '@/components/pagedList'
import { usePicks } from '@/components/picks/picks'

type Search = Parameters<typeof GettResourseList | typeof getProductList>[0]

/** What the user's entity has of one kind, and what is picked from it. */
export function useOwnAssets<Row extends { id: string }>(
  businessId: string,
  call: (search: Search) => Promise<ApiReply<Rows<Row>>>,
) {
  const list = usePagedList((page) =>
    call({ ...page, businessId, orderLx: 3, orderRole: 2, shzt: 1, fbzt: 1 }),
  )
  const picks = usePicks<Row>()
  /** In the list's order, whatever was tapped first. */
  const ids = computed(() => list.rows.value.filter(picks.has).map(({ id }) => id))
  return { list, picks, ids }
}
