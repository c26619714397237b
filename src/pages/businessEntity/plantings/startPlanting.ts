import { navigateTo } from '@/app/pageStack'

/** Opens the form for a new planting. */
export const startPlanting = () =>
  navigateTo('/pages/businessEntity/farmManage/farmManageMenu/startPlantForm', {
    formData: { type: 1 },
  })
