import { watch } from 'vue'
import type { PagedList } from '@/components/list/usePagedList'

/**
 * Reloads the last page of a list after rows were removed. The server's pages then start earlier, so the next page
 * would skip as many rows.
 */
export function useListRefill<Row>({ rows, state, retry }: PagedList<Row>) {
  watch(
    () => rows.value.length,
    (held, before) => {
      if (held < before && state.value !== 'end') void retry()
    },
  )
}
