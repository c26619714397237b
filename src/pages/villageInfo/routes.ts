import { featurePackage } from '@/app/routes'

export default featurePackage(
  {
    'pages/villageInfo/home/index': { page: () => import('./home/index.vue') },
    'pages/villageInfo/home/villageMain': { page: () => import('./home/villageMain.vue') },
    'pages/villageInfo/userCenter/index': { page: () => import('./userCenter/index.vue') },
    'pages/villageInfo/joinVillage/index': { page: () => import('./joinVillage/index.vue') },
    'pages/villageInfo/joinVillage/writeEmail': {
      page: () => import('./joinVillage/writeEmail.vue'),
    },
    'pages/villageInfo/villageNews/index': { page: () => import('./villageNews/index.vue') },
    'pages/villageInfo/villageNews/detail': { page: () => import('./villageNews/detail.vue') },
    'pages/villageInfo/villagePolicy/index': { page: () => import('./villagePolicy/index.vue') },
    'pages/villageInfo/villagePolicy/detail': { page: () => import('./villagePolicy/detail.vue') },
    'pages/villageInfo/villageSupplyDemand/index': {
      page: () => import('./villageSupplyDemand/index.vue'),
    },
    'pages/villageInfo/villageSupplyDemand/form': {
      page: () => import('./villageSupplyDemand/form.vue'),
    },
    'pages/villageInfo/villageSupplyDemand/detail': {
      page: () => import('./villageSupplyDemand/detail.vue'),
    },
    'pages/villageInfo/villageIntroduction/index': {
      page: () => import('./villageIntroduction/index.vue'),
    },
    'pages/villageInfo/villageIntroduction/form': {
      page: () => import('./villageIntroduction/form.vue'),
    },
    'pages/villageInfo/villageIntroduction/detail': {
      page: () => import('./villageIntroduction/detail.vue'),
    },
    'pages/villageInfo/villagePlan/index': { page: () => import('./villagePlan/index.vue') },
    'pages/villageInfo/villageOnePic/mapOnePic': {
      page: () => import('./villageOnePic/mapOnePic.vue'),
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/planOnePic/index': {
      page: () => import('./villageOnePic/planOnePic/index.vue'),
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/planOnePic/detail': {
      page: () => import('./villageOnePic/planOnePic/detail.vue'),
    },
    'pages/villageInfo/villageOnePic/planOnePic/form': {
      page: () => import('./villageOnePic/planOnePic/form.vue'),
    },
    'pages/villageInfo/villageOnePic/propertyOnePic/index': {
      page: () => import('./villageOnePic/propertyOnePic/index.vue'),
    },
    'pages/villageInfo/villageOnePic/propertyOnePic/detail': {
      page: () => import('./villageOnePic/propertyOnePic/detail.vue'),
    },
    'pages/villageInfo/villageOnePic/propertyOnePic/form': {
      page: () => import('./villageOnePic/propertyOnePic/form.vue'),
    },
    'pages/villageInfo/villageOnePic/travelOnePic/index': {
      page: () => import('./villageOnePic/travelOnePic/index.vue'),
    },
    'pages/villageInfo/villageOnePic/travelOnePic/detail': {
      page: () => import('./villageOnePic/travelOnePic/detail.vue'),
    },
    'pages/villageInfo/villageOnePic/travelOnePic/form': {
      page: () => import('./villageOnePic/travelOnePic/form.vue'),
    },
    'pages/villageInfo/villageOnePic/landOnePic/index': {
      page: () => import('./villageOnePic/landOnePic/index.vue'),
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/landOnePic/detail': {
      page: () => import('./villageOnePic/landOnePic/detail.vue'),
      bounce: false,
    },
    'pages/villageInfo/villageOnePic/homestayOnePic/form': {
      page: () => import('./villageOnePic/homestayOnePic/form.vue'),
    },
    'pages/villageInfo/villageOnePic/homestayOnePic/detail': {
      page: () => import('./villageOnePic/homestayOnePic/detail.vue'),
    },
    'pages/villageInfo/villageTravel/index': { page: () => import('./villageTravel/index.vue') },
    'pages/villageInfo/villageTravel/detail': { page: () => import('./villageTravel/detail.vue') },
    'pages/villageInfo/villageSubPack/index': {
      page: () => import('./villageSubPack/index.vue'),
      pullDown: true,
    },
    'pages/villageInfo/villageSubPack/detail': {
      page: () => import('./villageSubPack/detail.vue'),
    },
    'pages/villageInfo/villageSearch/index': { page: () => import('./villageSearch/index.vue') },
    'pages/villageInfo/villageProperty/index': {
      page: () => import('./villageProperty/index.vue'),
    },
    'pages/villageInfo/villageCommon/linkPage': {
      page: () => import('./villageCommon/linkPage.vue'),
    },
    'pages/villageInfo/villageCommon/editPage': {
      page: () => import('./villageCommon/editPage.vue'),
      fixed: true,
      bounce: false,
    },
    'pages/villageInfo/userCenter/provideAndNeed': {
      page: () => import('./userCenter/provideAndNeed.vue'),
    },
    'pages/villageInfo/userCenter/mailBox': { page: () => import('./userCenter/mailBox.vue') },
    'pages/villageInfo/userCenter/replyMail': { page: () => import('./userCenter/replyMail.vue') },
    'pages/villageInfo/userCenter/clap': { page: () => import('./userCenter/clap.vue') },
    'pages/villageInfo/detailPage/organizationMembers': {
      page: () => import('./detailPage/organizationMembers.vue'),
    },
    'pages/villageInfo/detailPage/notificationAnnouncement': {
      page: () => import('./detailPage/notificationAnnouncement.vue'),
    },
    'pages/villageInfo/detailPage/settleVillage': {
      page: () => import('./detailPage/settleVillage.vue'),
    },
    'pages/villageInfo/detailPage/editPeopleMessage': {
      page: () => import('./detailPage/editPeopleMessage.vue'),
    },
    'pages/villageInfo/detailPage/editVillage': {
      page: () => import('./detailPage/editVillage.vue'),
    },
    'pages/villageInfo/detailPage/addOrgnization': {
      page: () => import('./detailPage/addOrgnization.vue'),
    },
    'pages/villageInfo/detailPage/notificationDetail': {
      page: () => import('./detailPage/notificationDetail.vue'),
    },
    'pages/villageInfo/detailPage/villageBussinessAll': {
      page: () => import('./detailPage/villageBussinessAll.vue'),
    },
    'pages/villageInfo/component/basicInformation': {
      page: () => import('./component/basicInformation.vue'),
    },
    'pages/villageInfo/component/carousel': { page: () => import('./component/carousel.vue') },
    'pages/villageInfo/component/collectiveEconomic': {
      page: () => import('./component/collectiveEconomic.vue'),
    },
    'pages/villageInfo/component/organizationMembers': {
      page: () => import('./component/organizationMembers.vue'),
    },
  },
  { text: 'dark' },
)
