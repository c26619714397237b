import { askPage } from '@/app/askPage'
import { onEvent } from '@/app/events'
import { usePage } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'

/** A selected plot. A form may pass only ids to the picker, which loads the rest. */
export interface ChosenPlot {
  id: string
  name: string
  /** In mu. */
  area: number | string | null
}

/** A selected planting, with one of the plots that it covers. */
export interface ChosenPlanting {
  id: string
  /** Variety. */
  name: string
  /** Ids of plots that it covers, joined by ",". */
  dkIds: string
  /** Id and name of the plot under which it was selected. */
  plotId: string
  dkIdsStr: string
}

/**
 * Returns a function that opens the plot picker with the current selection. `receivePlots` runs with the selected
 * plots, and with the plot for which the form was opened, if any.
 */
export function usePlotPicker(receivePlots: (plots: ChosenPlot[]) => unknown) {
  const isStillHere = rememberPage(usePage())
  onEvent('selectPlotList', (plots) => {
    // If another page is on top, the event is for a different form, or it is the picker's answer, which is read below.
    if (isStillHere()) receivePlots(plots as ChosenPlot[])
  })
  return async (selectedPlot: Partial<ChosenPlot>[]) => {
    const plots = await askPage<ChosenPlot[]>(
      '/pages/businessEntity/farmManage/myPlot/plotSelectList',
      { selectedPlot },
    )
    if (plots) receivePlots(plots)
  }
}
