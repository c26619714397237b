import { getProductComments } from '@/api/market/goodsAndNeedsCalls'
import { usePagedList } from '@/components/list/usePagedList'

export const useProductComments = (serviceId: () => string) =>
  usePagedList(
    (page) => getProductComments({ ...page, serviceId: serviceId(), serviceType: 'cp' }),
    {
      size: 5,
      // Comments come without an id.
      rowKey: ({ createTime, commentNickname, comment }) =>
        [createTime, commentNickname, comment].join(),
    },
  )
