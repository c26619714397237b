import { getAddressByLocation } from '@/api/place/geocoding'
import { useSuggestion } from '@/components/form/useSuggestion'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { withTimeout } from '@/utils/withTimeout'
import { cornerOf, type PlotDrawing } from './plotForm'

/** The address of a plot: typed by the user, or else found from its drawing by geocoding. */
export function usePlotAddress(plot: { address: string }) {
  const suggest = useSuggestion(plot, 'address')
  let typedText = ''
  let pendingSearch: Promise<unknown> = Promise.resolve()

  function findAddress(drawing: PlotDrawing) {
    const point = cornerOf(drawing)
    if (!point || (plot.address && plot.address === typedText)) return
    // Clears the address of the previous drawing until the new one has been found.
    plot.address = ''
    pendingSearch = suggest(async () => {
      const { formatted_address: address } = await getAddressByLocation(...wgs84ToGcj02(...point))
      return address ? { address } : undefined
    })
  }

  /** Waits for a pending address before saving, for a limited time, unless there is one already. */
  async function waitForAddress() {
    if (!plot.address) await withTimeout(pendingSearch)
  }

  return {
    typeText: (text: string) => (plot.address = typedText = text),
    findAddress,
    waitForAddress,
  }
}
