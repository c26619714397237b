import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/biddingResource/home/index': { page: () => import('./register/PropertyRegisterPage.vue') },
  'pages/biddingResource/home/AddInput': {
    page: () => import('./register/PropertyRecordPage.vue'),
  },
})
