import { watch } from 'vue'
import type { PagedList } from '@/components/list/usePagedList'

/**
 * For lists whose rows can go: the server's pages then begin earlier, and the next one would skip as many.
 * So the last page is asked for once more.
 */
export function refill<Row>({ rows, state, retry }: PagedList<Row>) {
  watch(
    () => rows.value.length,
    (held, before) => {
      if (held < before && state.value !== 'end') void retry()
    },
  )
}
