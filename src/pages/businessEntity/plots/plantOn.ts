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
  // It listens as soon as it is there; its code may still be on the way.
  while (form && stillHere() && !form.instance) await wait(50)
  if (form && stillHere()) emit('selectPlotList', [{ id, name, area }])
}
