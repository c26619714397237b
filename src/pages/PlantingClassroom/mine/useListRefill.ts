import { watch } from 'vue'
import type { PagedList } from '@/components/list/usePagedList'

/**
 * Reloads a list's last page after rows were removed: later rows have moved up, so the next page would skip as many.
 */
export function useListRefill<Row>({ rows, state, retry }: PagedList<Row>) {
  watch(
    () => rows.value.length,
    (held, before) => {
      if (held < before && state.value !== 'end') void retry()
    },
  )
}
