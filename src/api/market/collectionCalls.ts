import { get, post } from '../client/call'

/** What a user keeps for later: products, what buyers look for, and the labour posts of both sides. */
export type CollectedKind = 'product' | 'buyingLeads' | 'laborDemand' | 'laborSupply'

interface Item {
  userId: string
  serviceId: string
}
type KnownItem = Item & { serviceType: CollectedKind }

export const isItemCollected = get<boolean | null, Item>('/portal/api/app/tJyztCollect/isCollect')
/** Both answer with the new state. */
export const collectItem = post<boolean | null, KnownItem>('/portal/api/app/tJyztCollect')
export const uncollectItem = get<boolean | null, KnownItem>(
  '/portal/api/app/tJyztCollect/cancelCollection',
  { tells: 'always' },
)
