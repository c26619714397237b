import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/biddingResource/home/index': { page: () => import('./home/index.vue') },
  'pages/biddingResource/home/AddInput': { page: () => import('./home/AddInput.vue') },
})
