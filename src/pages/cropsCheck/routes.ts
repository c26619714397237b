import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/cropsCheck/home/index': { page: () => import('./home/index.vue') },
  'pages/cropsCheck/home/checkMapPage': {
    page: () => import('./home/checkMapPage.vue'),
    fixed: true,
  },
  'pages/cropsCheck/home/editPopup': { page: () => import('./home/editPopup.vue') },
  'pages/cropsCheck/home/localPhoto': { page: () => import('./home/localPhoto.vue') },
  'pages/cropsCheck/manage/zzdhList': { page: () => import('./manage/zzdhList.vue') },
  'pages/cropsCheck/manage/detailList': { page: () => import('./manage/detailList.vue') },
  'pages/cropsCheck/manage/auditList': { page: () => import('./manage/auditList.vue') },
  'pages/cropsCheck/manage/plotList': { page: () => import('./manage/plotList.vue') },
  'pages/cropsCheck/manage/plotDetail': { page: () => import('./manage/plotDetail.vue') },
  'pages/cropsCheck/manage/addPlot': { page: () => import('./manage/addPlot.vue') },
  'pages/cropsCheck/tools/divisonsPage': { page: () => import('./tools/divisonsPage.vue') },
  'pages/cropsCheck/tools/tool': { page: () => import('./tools/tool.vue') },
  'pages/cropsCheck/tools/workloadStatistics': {
    page: () => import('./tools/workloadStatistics.vue'),
  },
  'pages/cropsCheck/tools/modifyRecord': { page: () => import('./tools/modifyRecord.vue') },
  'pages/cropsCheck/tools/conflictPlot': { page: () => import('./tools/conflictPlot.vue') },
  'pages/cropsCheck/tools/plotModifyDetail': { page: () => import('./tools/plotModifyDetail.vue') },
  'pages/cropsCheck/home/acutionCoins': { page: () => import('./home/acutionCoins.vue') },
  'pages/cropsCheck/home/myTasks': { page: () => import('./home/myTasks.vue') },
  'pages/cropsCheck/home/taskDetail': { page: () => import('./home/taskDetail.vue') },
  'pages/cropsCheck/my/complaint': { page: () => import('./my/complaint.vue') },
  'pages/cropsCheck/my/mySubmit': { page: () => import('./my/mySubmit.vue') },
  'pages/cropsCheck/announcement/detail': { page: () => import('./announcement/detail.vue') },
})
