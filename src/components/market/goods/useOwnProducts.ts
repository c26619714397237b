import { getProductList } from '@/api/entityProducts'
import { useEntityList } from '@/components/mine/useEntityList'
import type { PagedListOptions } from '@/components/pagedList'

/** What the current entity sells; a search finds a part of the name. */
export const useOwnProducts = (
  options: Pick<PagedListOptions<never>, 'search' | 'reloadOn' | 'reloadOnShow'> = {},
) => useEntityList((page, id, search) => getProductList({ id, search, ...page }), options)
