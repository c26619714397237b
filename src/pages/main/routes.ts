import type { RouteTable } from '@/app/routes'

/** The pages that start-up brings along. */
export const mainRoutes = {
  'pages/homePage/index/index': {
    page: () => import('./homePage/index/index.vue'),
    background: '#f2f2f2',
    scrollBar: false,
    bounce: false,
    tab: true,
  },
  'pages/appUpgrade/prompt': {
    page: () => import('./appUpgrade/prompt.vue'),
    background: 'transparent',
    fixed: true,
    scrollBar: false,
    animation: 'fade',
  },
  'pages/homePage/Article/index': {
    page: () => import('./homePage/Article/index.vue'),
    title: '本地资讯',
    bar: 'native',
    background: '#f2f2f2',
  },
  'pages/homePage/ArticleList/index': {
    page: () => import('./homePage/ArticleList/index.vue'),
    title: '本地资讯',
    bar: 'native',
    background: '#f2f2f2',
  },
  'pages/webview/webview': { page: () => import('./webview/webview.vue'), bar: 'native' },
  'pages/webview/functionWebview': { page: () => import('./webview/functionWebview.vue') },
  'pages/homeUser/user': {
    page: () => import('./homeUser/user.vue'),
    background: '#f2f2f2',
    scrollBar: false,
    bounce: false,
    tab: true,
  },
  'pages/category/category': { page: () => import('./category/category.vue'), bar: 'native' },
  'pages/cart/cart': { page: () => import('./cart/cart.vue'), bar: 'native' },
  'pages/login/login': { page: () => import('./login/login.vue'), background: '#f2f2f2' },
  'pages/resultPage/index': { page: () => import('./resultPage/index.vue') },
  'pages/cropperPage/index': {
    page: () => import('./cropperPage/index.vue'),
    title: '裁剪图片',
    bar: 'native',
  },
  'pages/traceSourceH5': { page: () => import('./traceSourceH5.vue'), bounce: false },
} as const satisfies RouteTable
