import type { WindowStyle } from '@/app/routes'

/** The pages that start-up brings along. */
export const mainRoutes = {
  'pages/homePage/index/index': {
    background: '#f2f2f2',
    scrollBar: false,
    bounce: false,
    tab: true,
  },
  'pages/appUpgrade/prompt': {
    background: 'transparent',
    fixed: true,
    scrollBar: false,
    animation: 'fade',
  },
  'pages/homePage/Article/index': { title: '本地资讯', bar: 'native', background: '#f2f2f2' },
  'pages/homePage/ArticleList/index': { title: '本地资讯', bar: 'native', background: '#f2f2f2' },
  'pages/webview/webview': { bar: 'native' },
  'pages/webview/functionWebview': {},
  'pages/homeUser/user': { background: '#f2f2f2', scrollBar: false, bounce: false, tab: true },
  'pages/category/category': { bar: 'native' },
  'pages/cart/cart': { bar: 'native' },
  'pages/login/login': { background: '#f2f2f2' },
  'pages/resultPage/index': {},
  'pages/cropperPage/index': { title: '裁剪图片', bar: 'native' },
  'pages/traceSourceH5': { bounce: false },
} as const satisfies Record<string, WindowStyle>
