import { getJyztCommentList } from '@/api/goodsAndNeeds'
import { usePagedList } from '@/components/pagedList'

/** What buyers say about a product. */
export const useProductComments = (serviceId: () => string) =>
  usePagedList(
    (page) => getJyztCommentList({ ...page, serviceId: serviceId(), serviceType: 'cp' }),
    { size: 5 },
  )
