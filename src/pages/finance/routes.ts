import { featurePackage, type WindowStyle } from '@/app/routes'

/** Pages about one loan stand under the green of their package. */
const green: WindowStyle = { text: 'light', barColor: '#009156' }

export default featurePackage('pages/finance', {
  'home/index': {},
  'home/productApplication': green,
  'home/bankDetail': { title: '详情', ...green },
  'home/newDetail': { title: '新闻详情' },
  'components/userAgreement': { title: '服务协议' },
  'components/privacy': { title: '隐私政策' },
})
