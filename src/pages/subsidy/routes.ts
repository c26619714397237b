import { featurePackage } from '@/app/routes'

export default featurePackage('pages/subsidy', {
  'home/index': {},
  'home/subsidyList': {},
  'home/newDetail': {},
  'home/querySubsidy': {},
  'home/mySubsidyList': {},
  'home/declareList': {},
  'home/declare': {},
  'home/declareDetail': {},
  'home/finishPage': {},
  'home/entrance': {},
})
