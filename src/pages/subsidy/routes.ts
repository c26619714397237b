import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/subsidy/home/index': { page: () => import('./home/index.vue') },
  'pages/subsidy/home/subsidyList': { page: () => import('./home/subsidyList.vue') },
  'pages/subsidy/home/newDetail': { page: () => import('./home/newDetail.vue') },
  'pages/subsidy/home/querySubsidy': { page: () => import('./home/querySubsidy.vue') },
  'pages/subsidy/home/mySubsidyList': { page: () => import('./home/mySubsidyList.vue') },
  'pages/subsidy/home/declareList': { page: () => import('./home/declareList.vue') },
  'pages/subsidy/home/declare': { page: () => import('./home/declare.vue') },
  'pages/subsidy/home/declareDetail': { page: () => import('./home/declareDetail.vue') },
  'pages/subsidy/home/finishPage': { page: () => import('./home/finishPage.vue') },
  'pages/subsidy/home/entrance': { page: () => import('./home/entrance.vue') },
})
