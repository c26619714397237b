import type { RouteName, RouteTable } from '@/app/featurePackage'
import { mainRoutes } from '@/pages/main/routes'

/** A package's table comes when one of its pages opens: start-up does not grow with their number. */
export const packages = {
  'pages/PlantingClassroom': () => import('./PlantingClassroom/routes'),
  'pages/backHome': () => import('./backHome/routes'),
  'pages/biddingResource': () => import('./biddingResource/routes'),
  'pages/biddingSystem': () => import('./biddingSystem/routes'),
  'pages/businessEntity': () => import('./businessEntity/routes'),
  'pages/cropsCheck': () => import('./cropsCheck/routes'),
  'pages/familyPedigree': () => import('./familyPedigree/routes'),
  'pages/farmProductSupplyAndSales': () => import('./farmProductSupplyAndSales/routes'),
  'pages/finance': () => import('./finance/routes'),
  'pages/fundsSystem': () => import('./fundsSystem/routes'),
  'pages/labourSupplyAndDemand': () => import('./labourSupplyAndDemand/routes'),
  'pages/subPack': () => import('./subPack/routes'),
  'pages/subsidy': () => import('./subsidy/routes'),
  'pages/thirdCensus': () => import('./thirdCensus/routes'),
  'pages/user': () => import('./user/routes'),
  'pages/villageInfo': () => import('./villageInfo/routes'),
}

type Tables = Awaited<ReturnType<(typeof packages)[keyof typeof packages]>>['default']
type NamesOf<Table> = Table extends unknown ? keyof Table & string : never

declare module '@/app/featurePackage' {
  interface RouteNames {
    all: keyof typeof mainRoutes | NamesOf<Tables>
  }
}

/** Every page of the app, for checks and tools. */
export async function allRoutes() {
  const tables = await Promise.all(Object.values(packages).map((load) => load()))
  return Object.assign({}, mainRoutes, ...tables.map((table) => table.default)) as Required<
    Record<RouteName, RouteTable[string]>
  >
}
