import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/subPack/randomClap/index/index': { page: () => import('./home/SnapshotHomePage.vue') },
  'pages/subPack/randomClap/seachPage/index': {
    page: () => import('./search/SnapshotSearchPage.vue'),
  },
  'pages/subPack/randomClap/place/placeSearchList': {
    page: () => import('./search/SnapshotResultsPage.vue'),
    fullRecordParams: ['search', 'typeData'],
  },
  'pages/subPack/randomClap/place/morePlace': {
    page: () => import('./kinds/MoreSnapshotKindsPage.vue'),
    title: '更多',
    bar: 'native',
    barText: 'dark',
    barColor: '#f6fcf5',
  },
  'pages/subPack/randomClap/informationEntry/step2/index': {
    page: () => import('./kinds/ChooseSnapshotKindPage.vue'),
    title: '随手拍类型',
    bar: 'native',
    barText: 'dark',
    barColor: '#f8fcf5',
  },
  'pages/subPack/randomClap/informationEntry/step3/index': {
    page: () => import('./entry/SnapshotFormPage.vue'),
    bounce: false,
  },
  'pages/subPack/randomClap/informationEntry/step3/bigMap': {
    page: () => import('./entry/SnapshotPlacePage.vue'),
    name: '选择位置',
    bar: 'native',
  },
  'pages/subPack/randomClap/index/randomClapDetail/index': {
    page: () => import('./detail/SnapshotDetailPage.vue'),
    name: '随手拍详情',
  },
})
