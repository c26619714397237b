import { featurePackage } from '@/app/featurePackage'

export default featurePackage(
  {
    'pages/villageInfo/home/index': {
      page: () => import('./villageChoice/VillageListPage.vue'),
      name: '选择村庄',
    },
    'pages/villageInfo/home/villageMain': {
      page: () => import('./home/VillageHomePage.vue'),
      name: '乡村',
    },
    'pages/villageInfo/userCenter/index': {
      page: () => import('./mine/VillageMinePage.vue'),
      name: '我的',
    },
    'pages/villageInfo/joinVillage/index': {
      page: () => import('./profile/VillageProfilePage.vue'),
    },
    'pages/villageInfo/joinVillage/writeEmail': {
      page: () => import('./letters/VillageLetterWritePage.vue'),
    },
    'pages/villageInfo/villageNews/index': { page: () => import('./news/VillageNewsListPage.vue') },
    'pages/villageInfo/villageNews/detail': {
      page: () => import('./news/VillageNewsDetailPage.vue'),
    },
    'pages/villageInfo/villagePolicy/index': {
      page: () => import('./news/VillagePolicyListPage.vue'),
    },
    'pages/villageInfo/villagePolicy/detail': {
      page: () => import('./news/VillagePolicyDetailPage.vue'),
    },
    'pages/villageInfo/villageSupplyDemand/index': {
      page: () => import('./supplyDemand/VillageSupplyListPage.vue'),
    },
    'pages/villageInfo/villageSupplyDemand/form': {
      page: () => import('./supplyDemand/VillageSupplyFormPage.vue'),
    },
    'pages/villageInfo/villageSupplyDemand/detail': {
      page: () => import('./supplyDemand/VillageSupplyDetailPage.vue'),
    },
    'pages/villageInfo/villageIntroduction/index': {
      page: () => import('./investment/VillageInvestmentListPage.vue'),
    },
    'pages/villageInfo/villageIntroduction/form': {
      page: () => import('./investment/VillageInvestmentFormPage.vue'),
    },
    'pages/villageInfo/villageIntroduction/detail': {
      page: () => import('./investment/VillageInvestmentDetailPage.vue'),
    },
    'pages/villageInfo/villagePlan/index': {
      page: () => import('./plans/VillagePlanKindsPage.vue'),
    },
    'pages/villageInfo/villageOnePic/mapOnePic': {
      page: () => import('./map/VillageMapPage.vue'),
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/planOnePic/index': {
      page: () => import('./plans/VillagePlanMapPage.vue'),
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/planOnePic/detail': {
      page: () => import('./plans/VillagePlanDetailPage.vue'),
    },
    'pages/villageInfo/villageOnePic/planOnePic/form': {
      page: () => import('./plans/VillagePlanFormPage.vue'),
    },
    'pages/villageInfo/villageOnePic/propertyOnePic/index': {
      page: () => import('./assets/VillageAssetMapPage.vue'),
    },
    'pages/villageInfo/villageOnePic/propertyOnePic/detail': {
      page: () => import('./assets/VillageAssetDetailPage.vue'),
    },
    'pages/villageInfo/villageOnePic/propertyOnePic/form': {
      page: () => import('./assets/VillageAssetFormPage.vue'),
    },
    'pages/villageInfo/villageOnePic/travelOnePic/index': {
      page: () => import('./culture/CultureMapPage.vue'),
    },
    'pages/villageInfo/villageOnePic/travelOnePic/detail': {
      page: () => import('./culture/CultureRecordDetailPage.vue'),
    },
    'pages/villageInfo/villageOnePic/travelOnePic/form': {
      page: () => import('./culture/CultureRecordFormPage.vue'),
    },
    'pages/villageInfo/villageOnePic/landOnePic/index': {
      page: () => import('./trading/VillageListingMapPage.vue'),
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/landOnePic/detail': {
      page: () => import('./trading/VillageListingDetailPage.vue'),
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/homestayOnePic/form': {
      page: () => import('./homestays/HomestayFormPage.vue'),
    },
    'pages/villageInfo/villageOnePic/homestayOnePic/detail': {
      page: () => import('./homestays/HomestayDetailPage.vue'),
    },
    'pages/villageInfo/villageTravel/index': {
      page: () => import('./culture/VillageCulturePage.vue'),
    },
    'pages/villageInfo/villageTravel/detail': {
      page: () => import('./culture/CultureStoryPage.vue'),
    },
    'pages/villageInfo/villageSubPack/index': {
      page: () => import('./snapshots/VillageSnapshotListPage.vue'),
      pullToRefresh: true,
    },
    'pages/villageInfo/villageSubPack/detail': {
      page: () => import('./snapshots/VillageSnapshotDetailPage.vue'),
    },
    'pages/villageInfo/villageSearch/index': {
      page: () => import('./news/VillageNewsSearchPage.vue'),
    },
    'pages/villageInfo/villageProperty/index': {
      page: () => import('./trading/VillageTradingPage.vue'),
    },
    'pages/villageInfo/villageCommon/linkPage': {
      page: () => import('./mapRecords/VillagePlacePage.vue'),
      fullRecordParams: ['location'],
    },
    'pages/villageInfo/villageCommon/editPage': {
      page: () => import('./mapRecords/LayerShapeEditorPage.vue'),
      fullRecordParams: ['location'],
      name: '绘制位置',
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/userCenter/provideAndNeed': {
      page: () => import('./supplyDemand/OwnVillageSupplyPage.vue'),
    },
    'pages/villageInfo/userCenter/mailBox': {
      page: () => import('./letters/VillageLetterBoxPage.vue'),
    },
    'pages/villageInfo/userCenter/replyMail': {
      page: () => import('./letters/VillageLetterReplyPage.vue'),
    },
    'pages/villageInfo/userCenter/clap': {
      page: () => import('./snapshots/OwnVillageSnapshotsPage.vue'),
    },
    'pages/villageInfo/detailPage/organizationMembers': {
      page: () => import('./people/VillageMemberListPage.vue'),
    },
    'pages/villageInfo/detailPage/notificationAnnouncement': {
      page: () => import('./news/VillageNoticeListPage.vue'),
    },
    'pages/villageInfo/detailPage/settleVillage': {
      page: () => import('./people/SettleInVillagePage.vue'),
    },
    'pages/villageInfo/detailPage/editPeopleMessage': {
      page: () => import('./people/ResidentEditPage.vue'),
    },
    'pages/villageInfo/detailPage/editVillage': {
      page: () => import('./editor/VillageEditorPage.vue'),
    },
    'pages/villageInfo/detailPage/addOrgnization': {
      page: () => import('./people/VillageMemberFormPage.vue'),
    },
    'pages/villageInfo/detailPage/notificationDetail': {
      page: () => import('./news/VillageNoticeDetailPage.vue'),
    },
    'pages/villageInfo/detailPage/villageBussinessAll': {
      page: () => import('./profile/VillageEntityListPage.vue'),
    },
    'pages/villageInfo/component/basicInformation': {
      page: () => import('./editor/VillageBasicsEditorPage.vue'),
    },
    'pages/villageInfo/component/carousel': {
      page: () => import('./editor/VillageBannerEditorPage.vue'),
    },
    'pages/villageInfo/component/collectiveEconomic': {
      page: () => import('./editor/VillageCollectivesEditorPage.vue'),
    },
    'pages/villageInfo/component/organizationMembers': {
      page: () => import('./editor/VillageMembersEditorPage.vue'),
    },
  },
  { barText: 'dark', recordFinders: () => import('./villageInfoRecordFinders') },
)
