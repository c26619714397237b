import { featurePackage } from '@/app/routes'

export default featurePackage('pages/labourSupplyAndDemand', {
  'home/index': { bounce: false },
  'home/workList': {},
  'home/submitApplication': {},
  'home/workDetail': {},
  'home/workerDetail': {},
  'my/mySupply': {},
  'my/myDemand': {},
  'my/myCollection': {},
  'my/applicationList': {},
  'my/applicationDetail': {},
})
