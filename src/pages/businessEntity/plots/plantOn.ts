import { emit } from '@/app/events'
import { navigateTo, topPage } from '@/app/pageStack'
import { wait } from '@/utils/wait'
import type { PlotRow } from './plotRow'

/** Opens the form for a new planting, with the plot chosen. */
export async function plantOn({ id, name, area }: PlotRow) {
  await navigateTo('/pages/businessEntity/farmManage/farmManageMenu/startPlantForm', {
    formData: { type: 1 },
  })
  const form = topPage.value
  // It listens as soon as it is there; its code may still be on the way.
  while (form && topPage.value === form && !form.instance) await wait(50)
  if (form && topPage.value === form) emit('selectPlotList', [{ id, name, area }])
}
