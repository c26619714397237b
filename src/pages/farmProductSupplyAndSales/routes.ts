import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/farmProductSupplyAndSales/productManage': { page: () => import('./productManage.vue') },
  'pages/farmProductSupplyAndSales/home/index': {
    page: () => import('./home/index.vue'),
    bounce: false,
  },
  'pages/farmProductSupplyAndSales/home/supplyList': {
    page: () => import('./home/supplyList.vue'),
  },
  'pages/farmProductSupplyAndSales/home/purchaseList': {
    page: () => import('./home/purchaseList.vue'),
  },
  'pages/farmProductSupplyAndSales/home/purchaseDetail': {
    page: () => import('./home/purchaseDetail.vue'),
  },
  'pages/farmProductSupplyAndSales/my/matchList': { page: () => import('./my/matchList.vue') },
  'pages/farmProductSupplyAndSales/my/myProduct': { page: () => import('./my/myProduct.vue') },
  'pages/farmProductSupplyAndSales/my/buyingLeads': { page: () => import('./my/buyingLeads.vue') },
  'pages/farmProductSupplyAndSales/my/myCollection': {
    page: () => import('./my/myCollection.vue'),
  },
})
