/** One thing that somebody has collected. */
interface Collect {
  userId: string
  serviceId: string
  /** "product", "buyingLeads", "laborDemand" or "laborSupply". */
  serviceType: string
}

const same = (one: Omit<Collect, 'serviceType'>) => (other: Collect) =>
  one.userId === other.userId && one.serviceId === other.serviceId

let collects: Collect[] = []

export const isCollected = (userId: string, serviceId: string) =>
  collects.some(same({ userId, serviceId }))

export function setCollected(collect: Collect, collected: boolean) {
  const others = collects.filter((other) => !same(collect)(other))
  collects = collected ? [collect, ...others] : others
}
