import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/cropsCheck/home/index': { page: () => import('./home/CropsCheckPage.vue') },
  'pages/cropsCheck/home/checkMapPage': {
    page: () => import('./map/CheckMapPage.vue'),
    fixed: true,
  },
  'pages/cropsCheck/home/editPopup': { page: () => import('./plotCheck/PlotCheckPage.vue') },
  'pages/cropsCheck/home/localPhoto': { page: () => import('./map/PlacePhotosPage.vue') },
  'pages/cropsCheck/manage/zzdhList': {
    page: () => import('./statistics/LargeGrowerListPage.vue'),
  },
  'pages/cropsCheck/manage/detailList': {
    page: () => import('./audits/RegionSubmissionsPage.vue'),
  },
  'pages/cropsCheck/manage/auditList': { page: () => import('./audits/CheckAuditListPage.vue') },
  'pages/cropsCheck/manage/plotList': { page: () => import('./plots/CheckedPlotListPage.vue') },
  'pages/cropsCheck/manage/plotDetail': { page: () => import('./plots/CheckedPlotEditPage.vue') },
  'pages/cropsCheck/manage/addPlot': { page: () => import('./plots/NewCheckPlotPage.vue') },
  'pages/cropsCheck/tools/divisonsPage': { page: () => import('./map/CheckRegionChoicePage.vue') },
  'pages/cropsCheck/tools/tool': { page: () => import('./statistics/CheckStatisticsPage.vue') },
  'pages/cropsCheck/tools/workloadStatistics': {
    page: () => import('./statistics/PlantingTypeTotalsPage.vue'),
  },
  'pages/cropsCheck/tools/modifyRecord': {
    page: () => import('./plotChanges/PlotChangeListPage.vue'),
  },
  'pages/cropsCheck/tools/conflictPlot': { page: () => import('./plots/DisputedPlotListPage.vue') },
  'pages/cropsCheck/tools/plotModifyDetail': {
    page: () => import('./plotChanges/PlotChangeDetailPage.vue'),
  },
  'pages/cropsCheck/home/acutionCoins': { page: () => import('./sampleTask/CheckCoinsPage.vue') },
  'pages/cropsCheck/home/myTasks': { page: () => import('./sampleTask/SampleTaskListPage.vue') },
  'pages/cropsCheck/home/taskDetail': {
    page: () => import('./sampleTask/SampleTaskDetailPage.vue'),
  },
  'pages/cropsCheck/my/complaint': {
    page: () => import('./complaints/CheckComplaintFormPage.vue'),
  },
  'pages/cropsCheck/my/mySubmit': { page: () => import('./complaints/OwnCheckComplaintsPage.vue') },
  'pages/cropsCheck/announcement/detail': { page: () => import('./home/CheckNoticePage.vue') },
})
