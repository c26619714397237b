import { getProductList } from '@/api/entityProducts'
import { type PagedListOptions, usePagedList } from '@/components/pagedList'
import { useUserStore } from '@/store/user'

/** What the current entity sells. `search` finds a part of the name. */
export function useOwnProducts(
  search = () => '',
  options: Pick<PagedListOptions<never>, 'reloadOn' | 'reloadOnShow'> = {},
) {
  const user = useUserStore()
  const filters = () => ({ id: user.jyztId, search: search() })
  return usePagedList((page) => getProductList({ ...filters(), ...page }), { ...options, filters })
}
