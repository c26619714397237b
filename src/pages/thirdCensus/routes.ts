import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/thirdCensus/index': { page: () => import('./index.vue'), bounce: false, animation: false },
  'pages/thirdCensus/checkMapPage': { page: () => import('./checkMapPage.vue') },
  'pages/thirdCensus/landFormInfo': {
    page: () => import('./landFormInfo.vue'),
    bounce: false,
    scrollBar: false,
    animation: false,
  },
  'pages/thirdCensus/landUseClassification': {
    page: () => import('./landUseClassification.vue'),
    title: '土地利用类型',
    bar: 'native',
    text: 'dark',
    barColor: '#f8fcf5',
  },
})
