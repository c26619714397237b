import { getEntityProducts } from '@/api/market/entityProductCalls'
import { useEntityList } from '../../list/useEntityList'
import type { PagedListOptions } from '../../list/usePagedList'

/** Lists the products of the current entity. The search also matches parts of a name. */
export const useOwnProducts = (
  options: Pick<PagedListOptions<never>, 'search' | 'reloadOnShow'> = {},
) => useEntityList((page, id, search) => getEntityProducts({ id, search, ...page }), options)
