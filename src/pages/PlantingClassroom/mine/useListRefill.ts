import { watch } from 'vue'
import type { PagedList } from '@/components/list/usePagedList'

/**
 * After rows were removed from a list that has more pages, repeats its last request, usually for the last loaded page.
 * On the server, the following rows have moved up, so the next page would skip some of them.
 */
export function useListRefill<Row>({ rows, state, retry }: PagedList<Row>) {
  watch(
    () => rows.value.length,
    (rowCount, previousCount) => {
      if (rowCount < previousCount && state.value !== 'end') void retry()
    },
  )
}
