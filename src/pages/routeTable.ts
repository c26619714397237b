import { type FeaturePackage, type RouteEntry, routesOf } from '@/app/routes'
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

/** Fetched one after another once the home page is open, so that their pages open at once. */
export const fetchedAhead = [
  subPack,
  biddingSystem,
  villageInfo,
  PlantingClassroom,
  biddingResource,
  fundsSystem,
  user,
].map(({ root }) => root)
