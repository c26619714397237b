import { get, post } from '../client/call'

/** Kinds of favourites: products, buying leads, and labour posts that seek workers or work. */
export type CollectedKind = 'product' | 'buyingLeads' | 'laborDemand' | 'laborSupply'

interface FavouriteItem {
  userId: string
  serviceId: string
}
type TypedFavouriteItem = FavouriteItem & { serviceType: CollectedKind }

export const isItemCollected = get<boolean | null, FavouriteItem>(
  '/portal/api/app/tJyztCollect/isCollect',
)
/** Like `uncollectItem`, returns whether the record is a favourite now. */
export const collectItem = post<boolean | null, TypedFavouriteItem>('/portal/api/app/tJyztCollect')
export const uncollectItem = get<boolean | null, TypedFavouriteItem>(
  '/portal/api/app/tJyztCollect/cancelCollection',
  { isWrite: true },
)
