import { featurePackage } from '@/app/routes'

export default featurePackage('pages/farmProductSupplyAndSales', {
  productManage: {},
  'home/index': { bounce: false },
  'home/supplyList': {},
  'home/purchaseList': {},
  'home/purchaseDetail': {},
  'my/matchList': {},
  'my/myProduct': {},
  'my/buyingLeads': {},
  'my/myCollection': {},
})
