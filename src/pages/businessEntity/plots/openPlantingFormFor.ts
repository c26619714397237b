import { emit } from '@/app/events'
import { topPage } from '@/app/pageStack'
import { rememberPage } from '@/app/rememberPage'
import { wait } from '@/utils/wait'
import { openPlantingForm } from '../plantings/openPlantingForm'
import type { PlotRow } from './plotRow'

/** Opens the form for a new planting on the given plot. */
export async function openPlantingFormFor({ id, name, area }: PlotRow) {
  await openPlantingForm()
  const form = topPage.value
  const isStillHere = rememberPage(form)
  // Waits until the form has mounted and can receive the event: its code may still be loading.
  while (form && isStillHere() && !form.instance) await wait(50)
  if (form && isStillHere()) emit('selectPlotList', [{ id, name, area }])
}
