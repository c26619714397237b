import { createPlatform, type Feature } from '../core/platform'
import { account } from './accountFeature'
import { biddingRegistrations } from './biddingRegistrationsFeature'
import { bidsOnProjects } from './bidsFeature'
import { leadsOfBuyers } from './buyingLeadsFeature'
import { certification } from './certificationFeature'
import { clanTree } from './clanTreeFeature'
import { classroom } from './classroomFeature'
import { collects } from './collectsFeature'
import { cropsCheck } from './cropsCheckFeature'
import { dictionaries } from './dictionariesFeature'
import { entityPages } from './entitiesFeature'
import { entityOwners } from './entityOwnersFeature'
import { entityProducts } from './entityProductsFeature'
import { entityAssets, entityFinance } from './entityRecordsFeature'
import { entityServices } from './entityServicesFeature'
import { farmFigures } from './farmFiguresFeature'
import { farmPlots } from './farmPlotsFeature'
import { farmPrices } from './farmPricesFeature'
import { farmRecords } from './farmRecordsFeature'
import { farmTraces } from './farmTracesFeature'
import { files } from './filesFeature'
import { socialFunds } from './fundsFeature'
import { geocoder } from './geocoderFeature'
import { home } from './homeFeature'
import { hostedMaps } from './hostedMapsFeature'
import { hostedPages } from './hostedPagesFeature'
import { labourMarket } from './labourPostsFeature'
import { ruralLoans } from './loansFeature'
import { login } from './loginFeature'
import { mapMarks } from './mapMarksFeature'
import { news } from './newsFeature'
import { familyPedigrees, pedigreeHelpers } from './pedigreesFeature'
import { pictures } from './picturesFeature'
import { commentsOnProducts } from './productCommentsFeature'
import { productMarket } from './productMarketFeature'
import { publications } from './publicationsFeature'
import { recognition } from './recognitionFeature'
import { regions } from './regionsFeature'
import { returnHome } from './returnHomeFeature'
import { fieldSnapshots } from './snapshotsFeature'
import { soilCensus } from './soilCensusFeature'
import { plantingSubsidies } from './subsidiesFeature'
import { supplyApplications } from './supplyApplicationsFeature'
import { tiles } from './tilesFeature'
import { trading } from './tradingFeature'
import { letters } from './tradingLettersFeature'
import { villageLayers } from './villageLayersFeature'
import { villagePeople } from './villagePeopleFeature'
import { villagePosts } from './villagePostsFeature'
import { resourceRegister } from './villageResourcesFeature'
import { villagePortal } from './villagesFeature'

const features: Feature[] = [
  login,
  account,
  files,
  mapMarks,
  news,
  dictionaries,
  geocoder,
  home,
  hostedMaps,
  hostedPages,
  pictures,
  regions,
  tiles,
  fieldSnapshots,
  entityPages,
  productMarket,
  entityOwners,
  entityServices,
  entityProducts,
  entityAssets,
  entityFinance,
  commentsOnProducts,
  collects,
  labourMarket,
  leadsOfBuyers,
  certification,
  recognition,
  trading,
  publications,
  letters,
  bidsOnProjects,
  biddingRegistrations,
  supplyApplications,
  classroom,
  villagePortal,
  villagePeople,
  villagePosts,
  villageLayers,
  resourceRegister,
  returnHome,
  cropsCheck,
  farmPlots,
  farmPrices,
  farmFigures,
  farmRecords,
  farmTraces,
  familyPedigrees,
  pedigreeHelpers,
  clanTree,
  plantingSubsidies,
  ruralLoans,
  socialFunds,
  soilCensus,
]

/** Creates the complete mock server, with sample users and records. */
export const createFullPlatform = () => createPlatform(features)
