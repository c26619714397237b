import { askPage } from '@/app/askPage'
import { onEvent } from '@/app/events'
import { usePage } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'

/** A plot as its picker answers. A form may hand over ids alone: the picker finds the rest. */
export interface ChosenPlot {
  id: string
  name: string
  /** In mu. */
  area: number | string | null
}

/** A planting, under one of the plots that it covers. */
export interface ChosenPlanting {
  id: string
  /** Variety. */
  name: string
  /** Ids of all plots that it covers, joined by ",". */
  dkIds: string
  /** Id and name of the plot under which it was chosen. */
  plotId: string
  dkIdsStr: string
}

/**
 * For a form with plots: gives the function that opens the picker with those chosen so far. `take` gets
 * the answer, and also the plot for which the form was opened.
 */
export function usePlotPicker(take: (plots: ChosenPlot[]) => unknown) {
  const stillHere = rememberPage(usePage())
  onEvent('selectPlotList', (plots) => {
    // While another page lies over this one, it is that page's answer to somebody else.
    if (stillHere()) take(plots as ChosenPlot[])
  })
  return async (selectedPlot: Partial<ChosenPlot>[]) => {
    const plots = await askPage<ChosenPlot[]>(
      '/pages/businessEntity/farmManage/myPlot/plotSelectList',
      { selectedPlot },
    )
    if (plots) take(plots)
  }
}
