/*
 * Maps the paths of the subsidy pages to functions that import their components, so a component's
 * code is requested only when its function is called. Other code navigates by these paths, for
 * example to the finish page after a declaration was sent, so a changed path must change there
 * too.
 */
import { featurePackage } from '@/app/featurePackage'

/**
 * The keys have no leading slash, unlike the routes that are passed to `navigateTo`.
 */
export default featurePackage({
  'pages/subsidy/home/index': {
    page: () => import('./home/SubsidyHomePage.vue'),
    name: '种植补贴',
  },
  'pages/subsidy/home/subsidyList': {
    page: () => import('./projects/SubsidyProjectListPage.vue'),
    name: '补贴项目',
  },
  'pages/subsidy/home/newDetail': { page: () => import('./news/SubsidyNewsDetailPage.vue') },
  'pages/subsidy/home/querySubsidy': { page: () => import('./figures/SubsidyQueryPage.vue') },
  'pages/subsidy/home/mySubsidyList': {
    page: () => import('./projects/OwnSubsidyListPage.vue'),
    name: '我的补贴',
  },
  'pages/subsidy/home/declareList': {
    page: () => import('./declarations/SubsidyDeclarationListPage.vue'),
  },
  'pages/subsidy/home/declare': { page: () => import('./declare/SubsidyFormPage.vue') },
  'pages/subsidy/home/declareDetail': {
    page: () => import('./declarations/SubsidyDeclarationDetailPage.vue'),
  },
  'pages/subsidy/home/finishPage': { page: () => import('./declare/SubsidySentPage.vue') },
  'pages/subsidy/home/entrance': { page: () => import('./home/OfficialEntrancePage.vue') },
})
