import { featurePackage } from '@/app/routes'

export default featurePackage('pages/fundsSystem', {
  'fundsIndex/index': {},
  'fundsIndex/socialFunds': {},
  'fundsIndex/changeSourceOrProduct': {},
  'fundsIndex/declareFunds': {},
  'fundsIndex/personCenter': {},
  'fundsIndex/socialFundsDetail': {},
  'fundsIndex/declareFundsDetail': {},
  'fundsIndex/matchFunds': {},
})
