import { onEvent } from '@/app/events'
import { navigateTo } from '@/app/pageStack'
import { oneTap } from '@/components/page/oneTap'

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
  onEvent('selectPlotList', (answer) => take(answer as ChosenPlot[]))
  return oneTap((selectedPlot: Partial<ChosenPlot>[]) =>
    navigateTo('/pages/businessEntity/farmManage/myPlot/plotSelectList', { selectedPlot }),
  )
}

/** The same for a form with plantings. Its answer may be empty. */
export function usePlantingPicker(take: (plantings: ChosenPlanting[]) => unknown) {
  onEvent('selectPlotList', (answer) => {
    const plantings = answer as ChosenPlanting[]
    // A new planting, started from the picker, chooses plots by the same event.
    if (plantings.every((one) => 'plotId' in one)) take(plantings)
  })
  return oneTap((selectedPlot: Partial<ChosenPlanting>[]) =>
    navigateTo('/pages/businessEntity/farmManage/myPlot/plotSelectListForFarming', {
      selectedPlot,
    }),
  )
}
