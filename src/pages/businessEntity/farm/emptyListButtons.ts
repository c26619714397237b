import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'

/** Creates a button for an empty list. It opens the page for the step that must come first. */
const createButton = (text: string, route: Route) => ({ text, open: () => navigateTo(route) })

export const farmWorkButton = createButton(
  '去农事管理',
  '/pages/businessEntity/farmManage/farmManageMenu/farmingList',
)
export const harvestButton = createButton(
  '去采收',
  '/pages/businessEntity/farmManage/farmManageMenu/outputRegisterList',
)
export const productStoreButton = createButton(
  '去农产品库',
  '/pages/businessEntity/farmManage/farmManageMenu/productStore',
)
