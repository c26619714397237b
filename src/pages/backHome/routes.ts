import { featurePackage } from '@/app/routes'

export default featurePackage(
  {
    'pages/backHome/index': { page: () => import('./index.vue') },
    'pages/backHome/baseInfo': { page: () => import('./baseInfo.vue') },
    'pages/backHome/addressInfo': { page: () => import('./addressInfo.vue') },
    'pages/backHome/idCardInfo': { page: () => import('./idCardInfo.vue') },
    'pages/backHome/buslicenseInfo': { page: () => import('./buslicenseInfo.vue') },
    'pages/backHome/personPhoto': { page: () => import('./personPhoto.vue') },
    'pages/backHome/projectNameInfo': { page: () => import('./projectNameInfo.vue') },
    'pages/backHome/areaCodeInfo': { page: () => import('./areaCodeInfo.vue') },
    'pages/backHome/addResource': { page: () => import('./addResource.vue') },
    'pages/backHome/chooseResource': { page: () => import('./chooseResource.vue') },
  },
  { animation: false },
)
