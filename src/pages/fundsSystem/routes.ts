import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/fundsSystem/fundsIndex/index': { page: () => import('./fundsIndex/index.vue') },
  'pages/fundsSystem/fundsIndex/socialFunds': {
    page: () => import('./fundsIndex/socialFunds.vue'),
  },
  'pages/fundsSystem/fundsIndex/changeSourceOrProduct': {
    page: () => import('./fundsIndex/changeSourceOrProduct.vue'),
  },
  'pages/fundsSystem/fundsIndex/declareFunds': {
    page: () => import('./fundsIndex/declareFunds.vue'),
  },
  'pages/fundsSystem/fundsIndex/personCenter': {
    page: () => import('./fundsIndex/personCenter.vue'),
  },
  'pages/fundsSystem/fundsIndex/socialFundsDetail': {
    page: () => import('./fundsIndex/socialFundsDetail.vue'),
  },
  'pages/fundsSystem/fundsIndex/declareFundsDetail': {
    page: () => import('./fundsIndex/declareFundsDetail.vue'),
  },
  'pages/fundsSystem/fundsIndex/matchFunds': { page: () => import('./fundsIndex/matchFunds.vue') },
})
