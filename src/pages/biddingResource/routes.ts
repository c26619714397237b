import { featurePackage } from '@/app/routes'

export default featurePackage('pages/biddingResource', {
  'home/index': {},
  'home/AddInput': {},
})
