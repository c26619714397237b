import { featurePackage } from '@/app/routes'

export default featurePackage(
  'pages/backHome',
  {
    index: {},
    baseInfo: {},
    addressInfo: {},
    idCardInfo: {},
    buslicenseInfo: {},
    personPhoto: {},
    projectNameInfo: {},
    areaCodeInfo: {},
    addResource: {},
    chooseResource: {},
  },
  { animation: false },
)
