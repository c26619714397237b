import { openRecordForm } from '@/components/page/newOrEdit'

/** Opens the form for a new planting. */
export const openPlantingForm = () =>
  openRecordForm('/pages/businessEntity/farmManage/farmManageMenu/startPlantForm')
