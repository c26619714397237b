import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'

/** The way on from an empty list: to the step of farming from which its records come. */
const step = (text: string, route: Route) => ({ text, open: () => navigateTo(route) })

export const toFarming = step(
  '去农事管理',
  '/pages/businessEntity/farmManage/farmManageMenu/farmingList',
)
export const toHarvesting = step(
  '去采收',
  '/pages/businessEntity/farmManage/farmManageMenu/outputRegisterList',
)
export const toProductStore = step(
  '去农产品库',
  '/pages/businessEntity/farmManage/farmManageMenu/productStore',
)
