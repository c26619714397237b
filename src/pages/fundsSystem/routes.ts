/*
 * Registers the package's pages by path. Each component is behind a dynamic import, so its code
 * loads when its `page` function is called, not when this table is read.
 */
import { featurePackage } from '@/app/featurePackage'

/**
 * The keys do not follow the component names: `personCenter` opens the user's own funds, and
 * `socialFunds` opens the release form while `socialFundsDetail` opens a released fund.
 */
export default featurePackage({
  'pages/fundsSystem/fundsIndex/index': { page: () => import('./home/FundsHomePage.vue') },
  'pages/fundsSystem/fundsIndex/socialFunds': {
    page: () => import('./form/FundReleaseFormPage.vue'),
  },
  'pages/fundsSystem/fundsIndex/changeSourceOrProduct': {
    page: () => import('./assets/FundAssetChoicePage.vue'),
  },
  'pages/fundsSystem/fundsIndex/declareFunds': {
    page: () => import('./form/FundDeclarationFormPage.vue'),
  },
  'pages/fundsSystem/fundsIndex/personCenter': {
    page: () => import('./own/OwnFundsPage.vue'),
  },
  'pages/fundsSystem/fundsIndex/socialFundsDetail': {
    page: () => import('./own/OwnFundReleasePage.vue'),
  },
  'pages/fundsSystem/fundsIndex/declareFundsDetail': {
    page: () => import('./own/OwnFundDeclarationPage.vue'),
  },
  'pages/fundsSystem/fundsIndex/matchFunds': { page: () => import('./matches/FundMatchPage.vue') },
})
