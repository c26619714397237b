import { featurePackage } from '@/app/routes'

export default featurePackage('pages/finance', {
  'home/index': {},
  'home/productApplication': {},
  'home/bankDetail': {},
  'home/newDetail': {},
  'components/userAgreement': {},
  'components/privacy': {},
})
