import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/businessEntity/home/index': { page: () => import('./home/index.vue'), bounce: false },
  'pages/businessEntity/home/goodProduct': {
    page: () => import('./home/goodProduct.vue'),
    bounce: false,
  },
  'pages/businessEntity/home/productionDemand': {
    page: () => import('./home/productionDemand.vue'),
    bounce: false,
  },
  'pages/businessEntity/home/demandDetail': {
    page: () => import('./home/demandDetail.vue'),
    fixed: true,
  },
  'pages/businessEntity/businessEntitys/businessInfo/index': {
    page: () => import('./businessEntitys/businessInfo/index.vue'),
    bounce: false,
  },
  'pages/businessEntity/my/businessEntityList': {
    page: () => import('./my/businessEntityList.vue'),
    bounce: false,
  },
  'pages/businessEntity/my/services': { page: () => import('./my/services.vue') },
  'pages/businessEntity/my/servicesForm': { page: () => import('./my/servicesForm.vue') },
  'pages/businessEntity/home/productDetail': { page: () => import('./home/productDetail.vue') },
  'pages/businessEntity/my/productInfo': { page: () => import('./my/productInfo.vue') },
  'pages/businessEntity/my/landMap': { page: () => import('./my/landMap.vue') },
  'pages/businessEntity/my/landInfo': { page: () => import('./my/landInfo.vue') },
  'pages/businessEntity/my/landInfoForm': { page: () => import('./my/landInfoForm.vue') },
  'pages/businessEntity/my/productInfoForm': { page: () => import('./my/productInfoForm.vue') },
  'pages/businessEntity/my/productClassification': {
    page: () => import('./my/productClassification.vue'),
    title: '产品分类',
    bar: 'native',
    text: 'dark',
    barColor: '#f8fcf5',
  },
  'pages/businessEntity/my/homeForm': { page: () => import('./my/homeForm.vue') },
  'pages/businessEntity/my/externalServices': { page: () => import('./my/externalServices.vue') },
  'pages/businessEntity/my/externalServicesForm': {
    page: () => import('./my/externalServicesForm.vue'),
  },
  'pages/businessEntity/my/memberInfo': { page: () => import('./my/memberInfo.vue') },
  'pages/businessEntity/my/loanInfoForm': { page: () => import('./my/loanInfoForm.vue') },
  'pages/businessEntity/my/loanInfo': { page: () => import('./my/loanInfo.vue') },
  'pages/businessEntity/my/grantInfoForm': { page: () => import('./my/grantInfoForm.vue') },
  'pages/businessEntity/my/grantInfo': { page: () => import('./my/grantInfo.vue') },
  'pages/businessEntity/my/insuranceInfoForm': { page: () => import('./my/insuranceInfoForm.vue') },
  'pages/businessEntity/my/insuranceInfo': { page: () => import('./my/insuranceInfo.vue') },
  'pages/businessEntity/my/laborNeedForm': { page: () => import('./my/laborNeedForm.vue') },
  'pages/businessEntity/my/laborNeed': { page: () => import('./my/laborNeed.vue') },
  'pages/businessEntity/my/salesForm': { page: () => import('./my/salesForm.vue') },
  'pages/businessEntity/my/sales': { page: () => import('./my/sales.vue') },
  'pages/businessEntity/my/fixedAssetForm': { page: () => import('./my/fixedAssetForm.vue') },
  'pages/businessEntity/my/fixedAsset': { page: () => import('./my/fixedAsset.vue') },
  'pages/businessEntity/my/machineryInfoForm': { page: () => import('./my/machineryInfoForm.vue') },
  'pages/businessEntity/my/machineryInfo': { page: () => import('./my/machineryInfo.vue') },
  'pages/businessEntity/my/productionMaterialsForm': {
    page: () => import('./my/productionMaterialsForm.vue'),
  },
  'pages/businessEntity/my/productionMaterials': {
    page: () => import('./my/productionMaterials.vue'),
  },
  'pages/businessEntity/my/memberInfoForm': { page: () => import('./my/memberInfoForm.vue') },
  'pages/businessEntity/my/materialNeedsForm': { page: () => import('./my/materialNeedsForm.vue') },
  'pages/businessEntity/my/materialNeeds': { page: () => import('./my/materialNeeds.vue') },
  'pages/businessEntity/my/procurementNeedForm': {
    page: () => import('./my/procurementNeedForm.vue'),
  },
  'pages/businessEntity/my/procurementNeed': { page: () => import('./my/procurementNeed.vue') },
  'pages/businessEntity/my/businessEntityInfo': {
    page: () => import('./my/businessEntityInfo.vue'),
  },
  'pages/businessEntity/farmManage/index': {
    page: () => import('./farmManage/index.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/dataStatistics/index': {
    page: () => import('./farmManage/dataStatistics/index.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/farmProductInfoForm': {
    page: () => import('./farmManage/farmManageMenu/farmProductInfoForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/startPlantForm': {
    page: () => import('./farmManage/farmManageMenu/startPlantForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/harvestForm': {
    page: () => import('./farmManage/farmManageMenu/harvestForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/endPlantList': {
    page: () => import('./farmManage/farmManageMenu/endPlantList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/outputRegisterList': {
    page: () => import('./farmManage/farmManageMenu/outputRegisterList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/inputRegisterList': {
    page: () => import('./farmManage/farmManageMenu/inputRegisterList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/inputRegisterForm': {
    page: () => import('./farmManage/farmManageMenu/inputRegisterForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/inputClassification': {
    page: () => import('./farmManage/farmManageMenu/inputClassification.vue'),
    title: '投入品类',
    bar: 'native',
    text: 'dark',
    barColor: '#f8fcf5',
  },
  'pages/businessEntity/farmManage/farmManageMenu/productStore': {
    page: () => import('./farmManage/farmManageMenu/productStore.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceList': {
    page: () => import('./farmManage/farmManageMenu/traceSourceList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSource': {
    page: () => import('./farmManage/farmManageMenu/traceSource.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceShare': {
    page: () => import('./farmManage/farmManageMenu/traceSourceShare.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceEdit': {
    page: () => import('./farmManage/farmManageMenu/traceSourceEdit.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
    page: () => import('./farmManage/farmManageMenu/tSPlantInfoForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantStep': {
    page: () => import('./farmManage/farmManageMenu/tSPlantStep.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateList': {
    page: () => import('./farmManage/farmManageMenu/greenFoodCertificateList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateForm': {
    page: () => import('./farmManage/farmManageMenu/greenFoodCertificateForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportList': {
    page: () => import('./farmManage/farmManageMenu/testingReportList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportForm': {
    page: () => import('./farmManage/farmManageMenu/testingReportForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/farmingList': {
    page: () => import('./farmManage/farmManageMenu/farmingList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/farmingDetail': {
    page: () => import('./farmManage/farmManageMenu/farmingDetail.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/seeCheck': {
    page: () => import('./farmManage/farmManageMenu/seeCheck.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/seeCheckForm': {
    page: () => import('./farmManage/farmManageMenu/seeCheckForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/salesList': {
    page: () => import('./farmManage/farmManageMenu/salesList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmManageMenu/salesForm': {
    page: () => import('./farmManage/farmManageMenu/salesForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/myPlot/plotList': {
    page: () => import('./farmManage/myPlot/plotList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/myPlot/plotSelectList': {
    page: () => import('./farmManage/myPlot/plotSelectList.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/myPlot/plotSelectListForFarming': {
    page: () => import('./farmManage/myPlot/plotSelectListForFarming.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/myPlot/addPlotForm': {
    page: () => import('./farmManage/myPlot/addPlotForm.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/farmMap/index': {
    page: () => import('./farmManage/farmMap/index.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/myPlot/plotDetail': {
    page: () => import('./farmManage/myPlot/plotDetail.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/myPlot/farmEditPage': {
    page: () => import('./farmManage/myPlot/farmEditPage.vue'),
    text: 'dark',
    fixed: true,
    bounce: false,
  },
  'pages/businessEntity/farmManage/productAndSales/index': {
    page: () => import('./farmManage/productAndSales/index.vue'),
    bounce: false,
  },
  'pages/businessEntity/farmManage/priceInfo/index': {
    page: () => import('./farmManage/priceInfo/index.vue'),
  },
})
