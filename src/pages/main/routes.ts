/*
 * Maps each main route to a function that imports its page, together with its window settings.
 * Because the imports are dynamic, loading this table doesn't load the pages. `as const satisfies`
 * checks the entries but keeps the exact keys, from which the app's route names are derived.
 */
import type { RouteTable } from '@/app/featurePackage'

/** Routes that belong to no package. This table loads when the app starts, those of the packages later. */
export const mainRoutes = {
  'pages/homePage/index/index': {
    // Code that leads to the home tab after a login spells out this route, so renaming the key
    // means changing it there too.
    page: () => import('./home/HomePage.vue'),
    background: '#f2f2f2',
    scrollBar: false,
    bounce: false,
    tab: true,
  },
  'pages/appUpgrade/prompt': {
    page: () => import('./singlePages/AppUpgradePage.vue'),
    name: '版本更新',
    background: 'transparent',
    fixed: true,
    scrollBar: false,
    animation: 'fade',
  },
  'pages/homePage/Article/index': {
    page: () => import('./news/LocalNewsDetailPage.vue'),
    title: '本地资讯',
    bar: 'native',
    background: '#f2f2f2',
  },
  'pages/homePage/ArticleList/index': {
    page: () => import('./news/LocalNewsListPage.vue'),
    title: '本地资讯',
    bar: 'native',
    background: '#f2f2f2',
  },
  'pages/webview/webview': {
    page: () => import('./webPages/WebViewPage.vue'),
    name: '网页',
    bar: 'native',
  },
  'pages/webview/functionWebview': {
    page: () => import('./webPages/PlatformFunctionPage.vue'),
    name: '网页',
  },
  'pages/homeUser/user': {
    // The other tab besides the home page; no further entry sets `tab`.
    page: () => import('./account/AccountPage.vue'),
    name: '我的',
    background: '#f2f2f2',
    scrollBar: false,
    bounce: false,
    tab: true,
  },
  'pages/category/category': {
    // The path says "category" and the next one "cart", but they show farm services and
    // consulting. Go by the imported page.
    page: () => import('./singlePages/FarmServicesPage.vue'),
    name: '农服',
    bar: 'native',
  },
  'pages/cart/cart': {
    page: () => import('./singlePages/ConsultingPage.vue'),
    name: '咨询',
    bar: 'native',
  },
  'pages/login/login': { page: () => import('./login/LoginPage.vue'), background: '#f2f2f2' },
  'pages/resultPage/index': {
    page: () => import('./singlePages/SubmitResultPage.vue'),
  },
  'pages/cropperPage/index': {
    page: () => import('./singlePages/CropPicturePage.vue'),
    title: '裁剪图片',
    bar: 'native',
  },
  'pages/traceSourceH5': { page: () => import('./singlePages/PublicTracePage.vue'), bounce: false },
} as const satisfies RouteTable
