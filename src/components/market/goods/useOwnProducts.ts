import { getEntityProducts } from '@/api/market/entityProductCalls'
import { useEntityList } from '../../list/useEntityList'
import type { PagedListOptions } from '../../list/usePagedList'

/** What the current entity sells; a search finds a part of the name. */
export const useOwnProducts = (
  options: Pick<PagedListOptions<never>, 'search' | 'reloadOn' | 'reloadOnShow'> = {},
) => useEntityList((page, id, search) => getEntityProducts({ id, search, ...page }), options)
