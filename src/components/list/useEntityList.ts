import { useUserStore } from '@/store/useUserStore'
import { type PagedListOptions, usePagedList } from './usePagedList'

type Reply<Row> = ReturnType<Parameters<typeof usePagedList<Row>>[0]>

/** Paged list of the current business entity's records. Every list of own records uses it. */
export function useEntityList<Row>(
  call: (page: Record<string, number>, entity: string, words: string) => Reply<Row>,
  options: PagedListOptions<Row> = {},
) {
  const user = useUserStore()
  return usePagedList<Row>(
    async (page, words) => {
      const entity = user.jyztId
      // Without an entity id, the server would return the records of all entities.
      if (!entity) return { code: user.hasLogin ? 200 : 401 }
      return call(page, entity, words)
    },
    { ...options, dependencies: () => [user.jyztId, options.dependencies?.()] },
  )
}
