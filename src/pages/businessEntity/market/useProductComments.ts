import { getProductComments } from '@/api/market/goodsAndNeedsCalls'
import { usePagedList } from '@/components/list/usePagedList'

export const useProductComments = (getProductId: () => string) =>
  usePagedList(
    (page) => getProductComments({ ...page, serviceId: getProductId(), serviceType: 'cp' }),
    {
      pageSize: 5,
      // Comments may arrive without an id.
      rowKey: ({ createTime, commentNickname, comment }) =>
        [createTime, commentNickname, comment].join(),
    },
  )
