import { featurePackage } from '@/app/featurePackage'

export default featurePackage(
  {
    'pages/backHome/index': { page: () => import('./project/ReturneeProjectPage.vue') },
    'pages/backHome/baseInfo': { page: () => import('./project/ReturneeProjectTextPage.vue') },
    'pages/backHome/addressInfo': {
      page: () => import('./project/ReturneeProjectAddressPage.vue'),
    },
    'pages/backHome/idCardInfo': { page: () => import('./papers/ReturneeIdentityCardPage.vue') },
    'pages/backHome/buslicenseInfo': {
      page: () => import('./papers/ReturneeBusinessLicencePage.vue'),
    },
    'pages/backHome/personPhoto': { page: () => import('./papers/ReturneePhotoPage.vue') },
    'pages/backHome/projectNameInfo': {
      page: () => import('./project/ReturneeProjectKindPage.vue'),
    },
    'pages/backHome/areaCodeInfo': {
      page: () => import('./project/ReturneeProjectRegionPage.vue'),
    },
    'pages/backHome/addResource': { page: () => import('./resources/ReturneeResourcesPage.vue') },
    'pages/backHome/chooseResource': {
      page: () => import('./resources/ReturneeResourceChooserPage.vue'),
    },
  },
  { animation: false },
)
