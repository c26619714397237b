import { navigateTo } from '@/app/pageStack'

/** The way on for lists whose records begin with a harvest. */
export const toProductStore = {
  text: '去农产品库',
  open: () => navigateTo('/pages/businessEntity/farmManage/farmManageMenu/productStore'),
}
