import { useUserStore } from '@/store/useUserStore'
import { type PagedListOptions, usePagedList } from './usePagedList'

type Reply<Row> = ReturnType<Parameters<typeof usePagedList<Row>>[0]>

/** What the current business entity keeps, page by page: each list of own records asks through this one. */
export function useEntityList<Row>(
  call: (page: Record<string, number>, entity: string, words: string) => Reply<Row>,
  options: PagedListOptions<Row> = {},
) {
  const user = useUserStore()
  return usePagedList<Row>(
    async (page, words) => {
      const entity = user.jyztId
      // Without one, the server would answer with everybody's.
      if (!entity) return { code: user.hasLogin ? 200 : 401 }
      return call(page, entity, words)
    },
    { ...options, filters: () => [user.jyztId, options.filters?.()] },
  )
}
