/*
 * Rows for the app's main pages, such as home, login and user. Most open without a query or with a
 * fixed one; only the article page asks the server for an id first. The two webview pages share
 * one row, so they load the same hosted address.
 */
import type { PageRows } from '../pageTable'

const articlesPath = '/portal/api/mh/tJyptXwfb/mh/list'
// These pages need no retry button: their iframe shows any response, even an error.
const hostedPageRow = {
  query: { url: '/hosted/help', isIntercept: '1' },
  worksWithoutServer: true,
} as const

export default {
  'pages/homePage/index/index': {},
  'pages/homePage/ArticleList/index': { query: { id: '1' } },
  'pages/homePage/Article/index': {
    query: async (fetchFirstRow) => ({ id: (await fetchFirstRow(articlesPath)).id }),
  },
  'pages/homeUser/user': { worksWithoutServer: true },
  'pages/login/login': { loginAs: 'nobody' },
  'pages/appUpgrade/prompt': {},
  'pages/webview/webview': hostedPageRow,
  'pages/webview/functionWebview': hostedPageRow,
  'pages/cropperPage/index': { query: { imgUrl: '/images/scene/1.jpg' } },
  'pages/category/category': {},
  'pages/cart/cart': {},
} satisfies PageRows
