import type { DemandRow } from '@/api/market/goodsAndNeedsCalls'
import type { Route } from '@/app/featurePackage'
import type { QueryInput } from '@/app/pageLink'

/** Returns the page of a need: a labour post opens the worker's or the job's page, a need for materials has its own. */
export function needPage(need: DemandRow): [Route, QueryInput] {
  const { productionNeedsType: type, laborId, suppliesId, supplyOrDemand } = need
  if (type !== 'lw')
    return ['/pages/businessEntity/home/demandDetail', { laborId, type, suppliesId }]
  return Number(supplyOrDemand) === 1
    ? ['/pages/labourSupplyAndDemand/home/workerDetail', { id: laborId }]
    : ['/pages/labourSupplyAndDemand/home/workDetail', { id: laborId }]
}
