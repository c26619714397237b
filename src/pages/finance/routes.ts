import { featurePackage, type WindowStyle } from '@/app/routes'

/** Pages about one loan stand under the green of their package. */
const green: WindowStyle = { text: 'light', barColor: '#009156' }

export default featurePackage({
  'pages/finance/home/index': { page: () => import('./home/index.vue') },
  'pages/finance/home/productApplication': {
    page: () => import('./home/productApplication.vue'),
    ...green,
  },
  'pages/finance/home/bankDetail': {
    page: () => import('./home/bankDetail.vue'),
    title: '详情',
    ...green,
  },
  'pages/finance/home/newDetail': { page: () => import('./home/newDetail.vue'), title: '新闻详情' },
  'pages/finance/components/userAgreement': {
    page: () => import('./components/userAgreement.vue'),
    title: '服务协议',
  },
  'pages/finance/components/privacy': {
    page: () => import('./components/privacy.vue'),
    title: '隐私政策',
  },
})
