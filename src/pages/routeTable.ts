import { type FeaturePackage, type RouteEntry, type RouteName, routesOf } from '@/app/routes'
import backHome from './backHome/routes'
import biddingResource from './biddingResource/routes'
import biddingSystem from './biddingSystem/routes'
import businessEntity from './businessEntity/routes'
import cropsCheck from './cropsCheck/routes'
import familyPedigree from './familyPedigree/routes'
import farmProductSupplyAndSales from './farmProductSupplyAndSales/routes'
import finance from './finance/routes'
import fundsSystem from './fundsSystem/routes'
import labourSupplyAndDemand from './labourSupplyAndDemand/routes'
import { mainRoutes } from './mainRoutes'
import PlantingClassroom from './PlantingClassroom/routes'
import subPack from './subPack/routes'
import subsidy from './subsidy/routes'
import thirdCensus from './thirdCensus/routes'
import user from './user/routes'
import villageInfo from './villageInfo/routes'

const packages = [
  subPack,
  businessEntity,
  biddingSystem,
  villageInfo,
  PlantingClassroom,
  biddingResource,
  fundsSystem,
  backHome,
  farmProductSupplyAndSales,
  labourSupplyAndDemand,
  familyPedigree,
  cropsCheck,
  thirdCensus,
  subsidy,
  finance,
  user,
]

type NamesOf<P> =
  P extends FeaturePackage<infer Root, infer Pages> ? `${Root}/${keyof Pages & string}` : never

declare module '@/app/routes' {
  interface RouteNames {
    all: keyof typeof mainRoutes | NamesOf<(typeof packages)[number]>
  }
}

/** Every page of the app. A route that does not stand here cannot be opened. */
export const routeTable: RouteEntry[] = [
  ...Object.entries(mainRoutes).map(([route, style]) => ({ ...style, route })),
  ...packages.flatMap((feature) => routesOf(feature)),
]

/**
 * Where the home and mine tabs lead: fetched once the home page is open, on any network. The other
 * pages of these packages need little more, and come when they are opened.
 */
export const fetchedAhead: RouteName[] = [
  'pages/subPack/randomClap/index/index',
  'pages/biddingSystem/home/index',
  'pages/villageInfo/home/index',
  'pages/PlantingClassroom/home/home',
  'pages/biddingResource/home/index',
  'pages/fundsSystem/fundsIndex/index',
  'pages/user/setting/setting',
]
