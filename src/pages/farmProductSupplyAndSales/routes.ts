import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/farmProductSupplyAndSales/productManage': {
    page: () => import('./ownGoods/PublishGoodsPage.vue'),
  },
  'pages/farmProductSupplyAndSales/home/index': {
    page: () => import('./home/ProduceMarketPage.vue'),
    bounce: false,
  },
  'pages/farmProductSupplyAndSales/home/supplyList': {
    page: () => import('./halls/SupplyHallPage.vue'),
    fullRecordParams: ['classifyObj'],
  },
  'pages/farmProductSupplyAndSales/home/purchaseList': {
    page: () => import('./halls/PurchaseHallPage.vue'),
  },
  'pages/farmProductSupplyAndSales/home/purchaseDetail': {
    page: () => import('./buyingLeads/BuyingLeadPage.vue'),
  },
  'pages/farmProductSupplyAndSales/my/matchList': {
    page: () => import('./buyingLeads/MatchingGoodsPage.vue'),
  },
  'pages/farmProductSupplyAndSales/my/myProduct': {
    page: () => import('./ownGoods/OwnGoodsPage.vue'),
  },
  'pages/farmProductSupplyAndSales/my/buyingLeads': {
    page: () => import('./buyingLeads/OwnBuyingLeadsPage.vue'),
  },
  'pages/farmProductSupplyAndSales/my/myCollection': {
    page: () => import('./ownGoods/CollectedGoodsPage.vue'),
  },
})
