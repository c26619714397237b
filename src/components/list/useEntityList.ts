import { useUserStore } from '@/store/useUserStore'
import { type PagedListOptions, usePagedList } from './usePagedList'

type Reply<Row> = ReturnType<Parameters<typeof usePagedList<Row>>[0]>

/** Paged list of the current business entity's records. `useOwnList` adds search and deletion. */
export function useEntityList<Row>(
  call: (page: Record<string, number>, entityId: string, searchText: string) => Reply<Row>,
  options: PagedListOptions<Row> = {},
) {
  const user = useUserStore()
  return usePagedList<Row>(
    async (page, searchText) => {
      const entityId = user.jyztId
      // Without an entity id, some lists, such as that of the buying leads, would contain the records of all entities.
      if (!entityId) return { code: user.hasLogin ? 200 : 401 }
      return call(page, entityId, searchText)
    },
    { ...options, dependencies: () => [user.jyztId, options.dependencies?.()] },
  )
}
