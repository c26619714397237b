import type { DemandRow } from '@/api/market/goodsAndNeedsCalls'
import type { Route } from '@/app/featurePackage'
import type { QueryInput } from '@/app/pageLink'

/** Returns the route and query of a post's detail page: workers, jobs and materials each have their own page. */
export function getNeedPage(need: DemandRow): [Route, QueryInput] {
  const { productionNeedsType: type, laborId, suppliesId, supplyOrDemand } = need
  if (type !== 'lw')
    return ['/pages/businessEntity/home/demandDetail', { laborId, type, suppliesId }]
  return Number(supplyOrDemand) === 1
    ? ['/pages/labourSupplyAndDemand/home/workerDetail', { id: laborId }]
    : ['/pages/labourSupplyAndDemand/home/workDetail', { id: laborId }]
}
