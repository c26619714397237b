import { get, post } from '../client/call'

/** Kinds of favourites: products, buying leads, and labour posts that seek workers or work. */
export type CollectedKind = 'product' | 'buyingLeads' | 'laborDemand' | 'laborSupply'

interface Item {
  userId: string
  serviceId: string
}
type KnownItem = Item & { serviceType: CollectedKind }

export const isItemCollected = get<boolean | null, Item>('/portal/api/app/tJyztCollect/isCollect')
/** Both return the new state. */
export const collectItem = post<boolean | null, KnownItem>('/portal/api/app/tJyztCollect')
export const uncollectItem = get<boolean | null, KnownItem>(
  '/portal/api/app/tJyztCollect/cancelCollection',
  { errorPresenter: 'always' },
)
