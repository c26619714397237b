import type { RouteName, RouteTable } from '@/app/featurePackage'
import { mainRoutes } from '@/pages/main/routes'

/** Functions that import the packages' route tables. Each loads with its first page, so that the app starts fast. */
export const packageLoaders = {
  'pages/PlantingClassroom': () => import('./PlantingClassroom/routes'), // 农技课堂
  'pages/backHome': () => import('./backHome/routes'), // 返乡创业
  'pages/biddingResource': () => import('./biddingResource/routes'), // 产权资源
  'pages/biddingSystem': () => import('./biddingSystem/routes'), // 产权交易
  'pages/businessEntity': () => import('./businessEntity/routes'), // 经营主体、我的农场
  'pages/cropsCheck': () => import('./cropsCheck/routes'), // 种植核查
  'pages/familyPedigree': () => import('./familyPedigree/routes'), // 家谱
  'pages/farmProductSupplyAndSales': () => import('./farmProductSupplyAndSales/routes'), // 农产品供销
  'pages/finance': () => import('./finance/routes'), // 农村金融
  'pages/fundsSystem': () => import('./fundsSystem/routes'), // 资金对接
  'pages/labourSupplyAndDemand': () => import('./labourSupplyAndDemand/routes'), // 劳务供需
  'pages/subPack': () => import('./subPack/routes'), // 随手拍
  'pages/subsidy': () => import('./subsidy/routes'), // 种植补贴
  'pages/thirdCensus': () => import('./thirdCensus/routes'), // 土壤普查
  'pages/user': () => import('./user/routes'), // 账号和设置
  'pages/villageInfo': () => import('./villageInfo/routes'), // 村社信息
}

type Tables = Awaited<ReturnType<(typeof packageLoaders)[keyof typeof packageLoaders]>>['default']
type NamesOf<Table> = Table extends unknown ? keyof Table & string : never

declare module '@/app/featurePackage' {
  interface RouteNames {
    all: keyof typeof mainRoutes | NamesOf<Tables>
  }
}

/** Returns the routes of all pages, for tests and screenshots. */
export async function loadAllRoutes() {
  const tables = await Promise.all(Object.values(packageLoaders).map((load) => load()))
  return Object.assign({}, mainRoutes, ...tables.map((table) => table.default)) as Required<
    Record<RouteName, RouteTable[string]>
  >
}
