import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/labourSupplyAndDemand/home/index': {
    page: () => import('./home/index.vue'),
    bounce: false,
  },
  'pages/labourSupplyAndDemand/home/workList': { page: () => import('./home/workList.vue') },
  'pages/labourSupplyAndDemand/home/submitApplication': {
    page: () => import('./home/submitApplication.vue'),
  },
  'pages/labourSupplyAndDemand/home/workDetail': { page: () => import('./home/workDetail.vue') },
  'pages/labourSupplyAndDemand/home/workerDetail': {
    page: () => import('./home/workerDetail.vue'),
  },
  'pages/labourSupplyAndDemand/my/mySupply': { page: () => import('./my/mySupply.vue') },
  'pages/labourSupplyAndDemand/my/myDemand': { page: () => import('./my/myDemand.vue') },
  'pages/labourSupplyAndDemand/my/myCollection': { page: () => import('./my/myCollection.vue') },
  'pages/labourSupplyAndDemand/my/applicationList': {
    page: () => import('./my/applicationList.vue'),
  },
  'pages/labourSupplyAndDemand/my/applicationDetail': {
    page: () => import('./my/applicationDetail.vue'),
  },
})
