import { featurePackage } from '@/app/routes'

export default featurePackage('pages/thirdCensus', {
  index: { bounce: false, animation: false },
  checkMapPage: {},
  landFormInfo: { bounce: false, scrollBar: false, animation: false },
  landUseClassification: {
    title: '土地利用类型',
    bar: 'native',
    text: 'dark',
    barColor: '#f8fcf5',
  },
})
