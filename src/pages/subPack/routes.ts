import { featurePackage } from '@/app/routes'

export default featurePackage('pages/subPack', {
  'randomClap/index/index': {},
  'randomClap/seachPage/index': {},
  'randomClap/place/placeSearchList': {},
  'randomClap/place/morePlace': { title: '更多', bar: 'native', text: 'dark', barColor: '#f6fcf5' },
  'randomClap/informationEntry/step2/index': {
    title: '随手拍类型',
    bar: 'native',
    text: 'dark',
    barColor: '#f8fcf5',
  },
  'randomClap/informationEntry/step3/index': { bounce: false },
  'randomClap/informationEntry/step3/bigMap': { bar: 'native' },
  'randomClap/index/randomClapDetail/index': {},
})
