import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/thirdCensus/index': {
    page: () => import('./points/CensusPointListPage.vue'),
    bounce: false,
    animation: false,
  },
  'pages/thirdCensus/checkMapPage': { page: () => import('./points/CensusMapPage.vue') },
  'pages/thirdCensus/landFormInfo': {
    page: () => import('./survey/CensusSurveyPage.vue'),
    bounce: false,
    scrollBar: false,
    animation: false,
  },
  'pages/thirdCensus/landUseClassification': {
    page: () => import('./survey/LandUseChoicePage.vue'),
    title: '土地利用类型',
    bar: 'native',
    barText: 'dark',
    barColor: '#f8fcf5',
  },
})
