import { people } from '../core/people'
import { buyingLeads } from './buyingLeadsSamples'
import { labourPosts } from './labourPostsSamples'
import { getOffers } from './market'

/** A favourite of a user: who added which record. */
interface Collect {
  userId: string
  serviceId: string
  /** "product", "buyingLeads", "laborDemand" or "laborSupply". */
  serviceType: string
}

const isSameCollect = (collect: Omit<Collect, 'serviceType'>) => (other: Collect) =>
  collect.userId === other.userId && collect.serviceId === other.serviceId

/** Sample account with more than a page of favourites of each type. */
const collector = people.find(({ phone }) => phone === '13800000003')!
const createCollects = (serviceType: string, rows: { id: string }[]) =>
  rows
    .slice(20, 34)
    .map(({ id: serviceId }) => ({ userId: collector.userId, serviceId, serviceType }))

/** Favourites of all users. Last added first. */
let collects: Collect[] = [
  ...createCollects('product', getOffers()),
  ...createCollects('buyingLeads', buyingLeads),
  ...createCollects(
    'laborDemand',
    labourPosts.filter(({ supplyOrDemand }) => supplyOrDemand === '0'),
  ),
  ...createCollects(
    'laborSupply',
    labourPosts.filter(({ supplyOrDemand }) => supplyOrDemand === '1'),
  ),
]

export const isCollected = (userId: string, serviceId: string) =>
  collects.some(isSameCollect({ userId, serviceId }))

export function setCollected(collect: Collect, isFavourite: boolean) {
  const others = collects.filter((other) => !isSameCollect(collect)(other))
  collects = isFavourite ? [collect, ...others] : others
}

/** Returns the rows that are among a user's favourites, the last added first. */
export const findCollectedRows = <Row extends { id: string }>(
  userId: string,
  serviceType: string,
  rows: Row[],
) =>
  collects.flatMap((collect) => {
    if (collect.userId !== userId || collect.serviceType !== serviceType) return []
    return rows.filter(({ id }) => id === collect.serviceId)
  })
