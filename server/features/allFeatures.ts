import type { Feature } from '../platform'
import { account } from './account'
import { biddingRegistrations } from './biddingRegistrations'
import { bidsOnProjects } from './bids'
import { leadsOfBuyers } from './buyingLeads'
import { certification } from './certification'
import { classroom } from './classroom'
import { clanTree } from './clanTree'
import { collects } from './collects'
import { cropsCheck } from './cropsCheck'
import { dictionaries } from './dictionaries'
import { entityPages } from './entities'
import { entityOwners } from './entityOwners'
import { entityAssets, entityFinance } from './entityRecords'
import { entityProducts } from './entityProducts'
import { entityServices } from './entityServices'
import { farmFigures } from './farmFigures'
import { farmPlots } from './farmPlots'
import { farmPrices } from './farmPrices'
import { farmRecords } from './farmRecords'
import { farmTraces } from './farmTraces'
import { files } from './files'
import { socialFunds } from './funds'
import { geocoder } from './geocoder'
import { home } from './home'
import { hostedMaps } from './hostedMaps'
import { hostedPages } from './hostedPages'
import { labourMarket } from './labourPosts'
import { ruralLoans } from './loans'
import { login } from './login'
import { mapMarks } from './mapMarks'
import { news } from './news'
import { familyPedigrees, pedigreeHelpers } from './pedigrees'
import { pictures } from './pictures'
import { commentsOnProducts } from './productComments'
import { publications } from './publications'
import { productMarket } from './productMarket'
import { recognition } from './recognition'
import { regions } from './regions'
import { returnHome } from './returnHome'
import { fieldSnapshots } from './snapshots'
import { soilCensus } from './soilCensus'
import { plantingSubsidies } from './subsidies'
import { supplyApplications } from './supplyApplications'
import { tiles } from './tiles'
import { trading } from './trading'
import { letters } from './tradingLetters'
import { villageLayers } from './villageLayers'
import { villagePeople } from './villagePeople'
import { villagePosts } from './villagePosts'
import { resourceRegister } from './villageResources'
import { villagePortal } from './villages'

export const features: Feature[] = [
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
