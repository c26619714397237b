import { featurePackage } from '@/app/featurePackage'

export default featurePackage(
  {
    'pages/businessEntity/home/index': {
      page: () => import('./home/EntityTabsPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/home/goodProduct': {
      page: () => import('./market/PublicProductListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/home/productionDemand': {
      page: () => import('./market/PublicNeedListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/home/demandDetail': {
      page: () => import('./market/PublicNeedDetailPage.vue'),
      fixed: true,
    },
    'pages/businessEntity/businessEntitys/businessInfo/index': {
      page: () => import('./profile/EntityProfilePage.vue'),
      name: '经营主体',
      bounce: false,
    },
    'pages/businessEntity/my/businessEntityList': {
      page: () => import('./ownEntities/EntitySwitchPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/my/services': {
      page: () => import('./services/TechnicalServiceListPage.vue'),
    },
    'pages/businessEntity/my/servicesForm': {
      page: () => import('./services/TechnicalServiceFormPage.vue'),
    },
    'pages/businessEntity/home/productDetail': {
      page: () => import('./market/PublicProductDetailPage.vue'),
      name: '产品详情',
    },
    'pages/businessEntity/my/productInfo': {
      page: () => import('./products/EntityProductListPage.vue'),
    },
    'pages/businessEntity/my/landMap': { page: () => import('./land/EntityLandDetailPage.vue') },
    'pages/businessEntity/my/landInfo': { page: () => import('./land/EntityLandListPage.vue') },
    'pages/businessEntity/my/landInfoForm': { page: () => import('./land/EntityLandFormPage.vue') },
    'pages/businessEntity/my/productInfoForm': {
      page: () => import('./products/EntityProductFormPage.vue'),
    },
    'pages/businessEntity/my/productClassification': {
      page: () => import('./products/ProductClassPage.vue'),
      title: '产品分类',
      bar: 'native',
      barText: 'dark',
      barColor: '#f8fcf5',
    },
    'pages/businessEntity/my/homeForm': {
      page: () => import('./profile/EntityProfileFormPage.vue'),
    },
    'pages/businessEntity/my/externalServices': {
      page: () => import('./services/OutsideServiceListPage.vue'),
    },
    'pages/businessEntity/my/externalServicesForm': {
      page: () => import('./services/OutsideServiceFormPage.vue'),
    },
    'pages/businessEntity/my/memberInfo': {
      page: () => import('./ownEntities/EntityMemberListPage.vue'),
    },
    'pages/businessEntity/my/loanInfoForm': {
      page: () => import('./finance/LoanRecordFormPage.vue'),
    },
    'pages/businessEntity/my/loanInfo': { page: () => import('./finance/LoanRecordListPage.vue') },
    'pages/businessEntity/my/grantInfoForm': {
      page: () => import('./finance/GrantRecordFormPage.vue'),
    },
    'pages/businessEntity/my/grantInfo': {
      page: () => import('./finance/GrantRecordListPage.vue'),
    },
    'pages/businessEntity/my/insuranceInfoForm': {
      page: () => import('./finance/InsuranceRecordFormPage.vue'),
    },
    'pages/businessEntity/my/insuranceInfo': {
      page: () => import('./finance/InsuranceRecordListPage.vue'),
    },
    'pages/businessEntity/my/laborNeedForm': {
      page: () => import('./needs/LabourNeedFormPage.vue'),
    },
    'pages/businessEntity/my/laborNeed': { page: () => import('./needs/LabourNeedListPage.vue') },
    'pages/businessEntity/my/salesForm': {
      page: () => import('./sales/EntitySaleFormPage.vue'),
      fullRecordParams: ['formDatas'],
    },
    'pages/businessEntity/my/sales': { page: () => import('./sales/EntitySaleListPage.vue') },
    'pages/businessEntity/my/fixedAssetForm': {
      page: () => import('./assets/FixedAssetFormPage.vue'),
    },
    'pages/businessEntity/my/fixedAsset': { page: () => import('./assets/FixedAssetListPage.vue') },
    'pages/businessEntity/my/machineryInfoForm': {
      page: () => import('./assets/MachineryFormPage.vue'),
    },
    'pages/businessEntity/my/machineryInfo': {
      page: () => import('./assets/MachineryListPage.vue'),
    },
    'pages/businessEntity/my/productionMaterialsForm': {
      page: () => import('./assets/ProductionMaterialFormPage.vue'),
    },
    'pages/businessEntity/my/productionMaterials': {
      page: () => import('./assets/ProductionMaterialListPage.vue'),
    },
    'pages/businessEntity/my/memberInfoForm': {
      page: () => import('./ownEntities/EntityMemberFormPage.vue'),
    },
    'pages/businessEntity/my/materialNeedsForm': {
      page: () => import('./needs/MaterialNeedFormPage.vue'),
    },
    'pages/businessEntity/my/materialNeeds': {
      page: () => import('./needs/MaterialNeedListPage.vue'),
    },
    'pages/businessEntity/my/procurementNeedForm': {
      page: () => import('./needs/PurchaseNeedFormPage.vue'),
    },
    'pages/businessEntity/my/procurementNeed': {
      page: () => import('./needs/PurchaseNeedListPage.vue'),
    },
    'pages/businessEntity/my/businessEntityInfo': {
      page: () => import('./ownEntities/EntityInfoPage.vue'),
    },
    'pages/businessEntity/farmManage/index': {
      page: () => import('./farm/FarmHomePage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/dataStatistics/index': {
      page: () => import('./farmStatistics/FarmStatisticsPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/farmProductInfoForm': {
      page: () => import('./products/FarmProductFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/startPlantForm': {
      page: () => import('./plantings/PlantingFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/harvestForm': {
      page: () => import('./plantings/HarvestFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/endPlantList': {
      page: () => import('./plantings/PastPlantingListPage.vue'),
      name: '历史种养',
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/outputRegisterList': {
      page: () => import('./plantings/CurrentPlantingListPage.vue'),
      name: '采收登记',
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/inputRegisterList': {
      page: () => import('./inputs/FarmInputListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/inputRegisterForm': {
      page: () => import('./inputs/FarmInputFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/inputClassification': {
      page: () => import('./inputs/FarmInputClassPage.vue'),
      title: '投入品类',
      bar: 'native',
      barText: 'dark',
      barColor: '#f8fcf5',
    },
    'pages/businessEntity/farmManage/farmManageMenu/productStore': {
      page: () => import('./products/FarmProductStorePage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/traceSourceList': {
      page: () => import('./traces/TraceListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/traceSource': {
      page: () => import('./traces/TraceViewPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/traceSourceShare': {
      page: () => import('./traces/TracePosterPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/traceSourceEdit': {
      page: () => import('./traces/TraceEditPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
      page: () => import('./traces/TraceProductFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/tSPlantStep': {
      page: () => import('./traces/TraceStepsPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateList': {
      page: () => import('./papers/FoodCertificateListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateForm': {
      page: () => import('./papers/FoodCertificateFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/testingReportList': {
      page: () => import('./papers/TestReportListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/testingReportForm': {
      page: () => import('./papers/TestReportFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/farmingList': {
      page: () => import('./farming/FarmingListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/farmingDetail': {
      page: () => import('./farming/FarmingFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/seeCheck': {
      page: () => import('./farming/FarmInspectionListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/seeCheckForm': {
      page: () => import('./farming/FarmInspectionFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/salesList': {
      page: () => import('./sales/FarmSaleListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmManageMenu/salesForm': {
      page: () => import('./sales/FarmSaleFormPage.vue'),
      fullRecordParams: ['formDatas'],
      bounce: false,
    },
    'pages/businessEntity/farmManage/myPlot/plotList': {
      page: () => import('./plots/FarmPlotListPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/myPlot/plotSelectList': {
      page: () => import('./plotChoice/PlotChoicePage.vue'),
      name: '选择地块',
      bounce: false,
    },
    'pages/businessEntity/farmManage/myPlot/plotSelectListForFarming': {
      page: () => import('./plotChoice/PlantingChoicePage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/myPlot/addPlotForm': {
      page: () => import('./plots/FarmPlotFormPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/farmMap/index': {
      page: () => import('./farmMap/FarmMapPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/myPlot/plotDetail': {
      page: () => import('./plots/FarmPlotDetailPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/myPlot/farmEditPage': {
      page: () => import('./plots/FarmPlotShapePage.vue'),
      fullRecordParams: ['location'],
      name: '绘制地块',
      barText: 'dark',
      fixed: true,
      bounce: false,
    },
    'pages/businessEntity/farmManage/productAndSales/index': {
      page: () => import('./sales/ProductsAndBuyersPage.vue'),
      bounce: false,
    },
    'pages/businessEntity/farmManage/priceInfo/index': {
      page: () => import('./sales/MarketPricesPage.vue'),
    },
  },
  { recordFinders: () => import('./businessEntityRecordFinders') },
)
