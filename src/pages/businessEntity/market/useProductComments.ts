import { getProductComments } from '@/api/market/goodsAndNeedsCalls'
import { usePagedList } from '@/components/list/usePagedList'

/** What buyers say about a product. */
export const useProductComments = (serviceId: () => string) =>
  usePagedList(
    (page) => getProductComments({ ...page, serviceId: serviceId(), serviceType: 'cp' }),
    { size: 5 },
  )
