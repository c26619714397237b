import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/labourSupplyAndDemand/home/index': {
    page: () => import('./home/LabourMarketPage.vue'),
    bounce: false,
  },
  'pages/labourSupplyAndDemand/home/workList': {
    page: () => import('./posts/JobListPage.vue'),
    fullRecordParams: ['location', 'classifyObj'],
  },
  'pages/labourSupplyAndDemand/home/submitApplication': {
    page: () => import('./applications/JobApplicationFormPage.vue'),
  },
  'pages/labourSupplyAndDemand/home/workDetail': {
    page: () => import('./postDetail/JobDetailPage.vue'),
  },
  'pages/labourSupplyAndDemand/home/workerDetail': {
    page: () => import('./postDetail/WorkerDetailPage.vue'),
  },
  'pages/labourSupplyAndDemand/my/mySupply': {
    page: () => import('./ownPosts/OwnJobsPage.vue'),
    fullRecordParams: ['location'],
  },
  'pages/labourSupplyAndDemand/my/myDemand': {
    page: () => import('./ownPosts/OwnWorkOffersPage.vue'),
    fullRecordParams: ['location'],
  },
  'pages/labourSupplyAndDemand/my/myCollection': {
    page: () => import('./ownPosts/CollectedLabourPostsPage.vue'),
    fullRecordParams: ['location'],
  },
  'pages/labourSupplyAndDemand/my/applicationList': {
    page: () => import('./applications/JobApplicationListPage.vue'),
  },
  'pages/labourSupplyAndDemand/my/applicationDetail': {
    page: () => import('./applications/JobApplicationDetailPage.vue'),
  },
})
