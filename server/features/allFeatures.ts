import { createPlatform, type Feature } from '../core/platform'
import { addAccountRoutes } from './accountFeature'
import { addBiddingRegistrationRoutes } from './biddingRegistrationsFeature'
import { addBidRoutes } from './bidsFeature'
import { addBuyingLeadRoutes } from './buyingLeadsFeature'
import { addCertificationRoutes } from './certificationFeature'
import { addClanTreeRoutes } from './clanTreeFeature'
import { addClassroomRoutes } from './classroomFeature'
import { addCollectRoutes } from './collectsFeature'
import { addCropsCheckRoutes } from './cropsCheckFeature'
import { addDictionaryRoutes } from './dictionariesFeature'
import { addEntityPageRoutes } from './entitiesFeature'
import { addEntityOwnerRoutes } from './entityOwnersFeature'
import { addEntityProductRoutes } from './entityProductsFeature'
import { addEntityAssetRoutes, addEntityFinanceRoutes } from './entityRecordsFeature'
import { addEntityServiceRoutes } from './entityServicesFeature'
import { addFarmFigureRoutes } from './farmFiguresFeature'
import { addFarmPlotRoutes } from './farmPlotsFeature'
import { addFarmPricePage } from './farmPricesFeature'
import { addFarmRecordRoutes } from './farmRecordsFeature'
import { addFarmTraceRoutes } from './farmTracesFeature'
import { addFileRoutes } from './filesFeature'
import { addFundRoutes } from './fundsFeature'
import { addGeocoderRoutes } from './geocoderFeature'
import { addHomeRoutes } from './homeFeature'
import { addHostedMapRoutes } from './hostedMapsFeature'
import { addHostedPageRoutes } from './hostedPagesFeature'
import { addLabourMarketRoutes } from './labourPostsFeature'
import { addLoanRoutes } from './loansFeature'
import { addLoginRoutes } from './loginFeature'
import { addMapMarkerRoutes } from './mapMarksFeature'
import { addNewsRoutes } from './newsFeature'
import { addPedigreeCollaboratorRoutes, addPedigreeRoutes } from './pedigreesFeature'
import { addPictureRoutes } from './picturesFeature'
import { addProductCommentRoutes } from './productCommentsFeature'
import { addProductMarketRoutes } from './productMarketFeature'
import { addPublicationRoutes } from './publicationsFeature'
import { addRecognitionRoutes } from './recognitionFeature'
import { addRegionRoutes } from './regionsFeature'
import { addReturnHomeRoutes } from './returnHomeFeature'
import { addSnapshotRoutes } from './snapshotsFeature'
import { addSoilCensusRoutes } from './soilCensusFeature'
import { addSubsidyRoutes } from './subsidiesFeature'
import { addSupplyApplicationRoutes } from './supplyApplicationsFeature'
import { addTileRoutes } from './tilesFeature'
import { addTradingRoutes } from './tradingFeature'
import { addTradingLetterRoutes } from './tradingLettersFeature'
import { addVillageLayerRoutes } from './villageLayersFeature'
import { addVillagePeopleRoutes } from './villagePeopleFeature'
import { addVillagePostRoutes } from './villagePostsFeature'
import { addVillageResourceRoutes } from './villageResourcesFeature'
import { addVillageRoutes } from './villagesFeature'

const features: Feature[] = [
  addLoginRoutes,
  addAccountRoutes,
  addFileRoutes,
  addMapMarkerRoutes,
  addNewsRoutes,
  addDictionaryRoutes,
  addGeocoderRoutes,
  addHomeRoutes,
  addHostedMapRoutes,
  addHostedPageRoutes,
  addPictureRoutes,
  addRegionRoutes,
  addTileRoutes,
  addSnapshotRoutes,
  addEntityPageRoutes,
  addProductMarketRoutes,
  addEntityOwnerRoutes,
  addEntityServiceRoutes,
  addEntityProductRoutes,
  addEntityAssetRoutes,
  addEntityFinanceRoutes,
  addProductCommentRoutes,
  addCollectRoutes,
  addLabourMarketRoutes,
  addBuyingLeadRoutes,
  addCertificationRoutes,
  addRecognitionRoutes,
  addTradingRoutes,
  addPublicationRoutes,
  addTradingLetterRoutes,
  addBidRoutes,
  addBiddingRegistrationRoutes,
  addSupplyApplicationRoutes,
  addClassroomRoutes,
  addVillageRoutes,
  addVillagePeopleRoutes,
  addVillagePostRoutes,
  addVillageLayerRoutes,
  addVillageResourceRoutes,
  addReturnHomeRoutes,
  addCropsCheckRoutes,
  addFarmPlotRoutes,
  addFarmPricePage,
  addFarmFigureRoutes,
  addFarmRecordRoutes,
  addFarmTraceRoutes,
  addPedigreeRoutes,
  addPedigreeCollaboratorRoutes,
  addClanTreeRoutes,
  addSubsidyRoutes,
  addLoanRoutes,
  addFundRoutes,
  addSoilCensusRoutes,
]

/** Creates the complete mock server, with sample users and records. */
export const createFullPlatform = () => createPlatform(features)
