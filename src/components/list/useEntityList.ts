import { useUserStore } from '@/store/useUserStore'
import { type PagedListOptions, usePagedList } from './usePagedList'

type Reply<Row> = ReturnType<Parameters<typeof usePagedList<Row>>[0]>

/**
 * Paged list of a business entity's records, by default of the current one. `useOwnList` adds search and deletion.
 * `ownerId`: id of the entity if the list belongs to a record, which may be another entity's.
 */
export function useEntityList<Row>(
  call: (page: Record<string, number>, entityId: string, searchText: string) => Reply<Row>,
  { ownerId, ...options }: PagedListOptions<Row> & { ownerId?: string } = {},
) {
  const user = useUserStore()
  return usePagedList<Row>(
    async (page, searchText) => {
      const entityId = ownerId || user.jyztId
      // Without an entity id, some lists, such as that of the buying leads, would contain the records of all entities.
      if (!entityId) return { code: user.hasLogin ? 200 : 401 }
      return call(page, entityId, searchText)
    },
    { ...options, dependencies: () => [user.jyztId, options.dependencies?.()] },
  )
}
