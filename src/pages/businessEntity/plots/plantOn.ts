import { emit } from '@/app/events'
import { topPage } from '@/app/pageStack'
import { rememberPage } from '@/app/rememberPage'
import { wait } from '@/utils/wait'
import { startPlanting } from '../plantings/startPlanting'
import type { PlotRow } from './plotRow'

/** Opens the form for a new planting, with the plot chosen. */
export async function plantOn({ id, name, area }: PlotRow) {
  await startPlanting()
  const form = topPage.value
  const stillHere = rememberPage(form)
  // Waits until the form has mounted and can receive the event: its code may still be loading.
  while (form && stillHere() && !form.instance) await wait(50)
  if (form && stillHere()) emit('selectPlotList', [{ id, name, area }])
}
