import { featurePackage, type WindowStyle } from '@/app/featurePackage'

/** Green header for the pages about a single loan. */
const greenHeader: WindowStyle = { barText: 'light', barColor: 'var(--finance-dark)' }

export default featurePackage({
  'pages/finance/home/index': { page: () => import('./home/RuralFinancePage.vue') },
  'pages/finance/home/productApplication': {
    page: () => import('./application/LoanApplicationPage.vue'),
    ...greenHeader,
  },
  'pages/finance/home/bankDetail': {
    page: () => import('./products/LoanDetailPage.vue'),
    title: '详情',
    ...greenHeader,
  },
  'pages/finance/home/newDetail': {
    page: () => import('./news/LoanNewsDetailPage.vue'),
    title: '新闻详情',
  },
  'pages/finance/components/userAgreement': {
    page: () => import('./legal/FinanceAgreementPage.vue'),
    title: '服务协议',
  },
  'pages/finance/components/privacy': {
    page: () => import('./legal/FinancePrivacyPage.vue'),
    title: '隐私政策',
  },
})
