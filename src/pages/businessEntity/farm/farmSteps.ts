import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'

/** Creates the button for an empty list. It opens the page where the list's records come from. */
const createLink = (text: string, route: Route) => ({ text, open: () => navigateTo(route) })

export const toFarming = createLink(
  '去农事管理',
  '/pages/businessEntity/farmManage/farmManageMenu/farmingList',
)
export const toHarvesting = createLink(
  '去采收',
  '/pages/businessEntity/farmManage/farmManageMenu/outputRegisterList',
)
export const toProductStore = createLink(
  '去农产品库',
  '/pages/businessEntity/farmManage/farmManageMenu/productStore',
)
