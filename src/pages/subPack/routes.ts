import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/subPack/randomClap/index/index': { page: () => import('./randomClap/index/index.vue') },
  'pages/subPack/randomClap/seachPage/index': {
    page: () => import('./randomClap/seachPage/index.vue'),
  },
  'pages/subPack/randomClap/place/placeSearchList': {
    page: () => import('./randomClap/place/placeSearchList.vue'),
  },
  'pages/subPack/randomClap/place/morePlace': {
    page: () => import('./randomClap/place/morePlace.vue'),
    title: '更多',
    bar: 'native',
    text: 'dark',
    barColor: '#f6fcf5',
  },
  'pages/subPack/randomClap/informationEntry/step2/index': {
    page: () => import('./randomClap/informationEntry/step2/index.vue'),
    title: '随手拍类型',
    bar: 'native',
    text: 'dark',
    barColor: '#f8fcf5',
  },
  'pages/subPack/randomClap/informationEntry/step3/index': {
    page: () => import('./randomClap/informationEntry/step3/index.vue'),
    bounce: false,
  },
  'pages/subPack/randomClap/informationEntry/step3/bigMap': {
    page: () => import('./randomClap/informationEntry/step3/bigMap.vue'),
    bar: 'native',
  },
  'pages/subPack/randomClap/index/randomClapDetail/index': {
    page: () => import('./randomClap/index/randomClapDetail/index.vue'),
  },
})
