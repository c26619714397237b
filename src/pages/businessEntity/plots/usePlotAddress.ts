import { toRef } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { useSuggestion } from '@/components/form/useSuggestion'
import { useTypedAddress } from '@/components/place/useTypedAddress'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { withTimeout } from '@/utils/withTimeout'
import { cornerOf, type PlotDrawing } from './plotForm'

/** The address of a plot: typed by the user, or else found from its drawing by geocoding. */
export function usePlotAddress(plot: { address: string }) {
  const { isTyped, typeText, setPointAddress } = useTypedAddress(toRef(plot, 'address'))
  const suggest = useSuggestion(plot, 'address')
  let pendingSearch: Promise<unknown> = Promise.resolve()

  function findAddress(drawing: PlotDrawing) {
    if (isTyped.value) return
    // Clears the address of the previous drawing until the new one has been found.
    setPointAddress()
    pendingSearch = suggest(async () => {
      const corner = cornerOf(drawing)
      const result = corner && (await getAddressByLocation(...wgs84ToGcj02(...corner)))
      return result?.formatted_address ? { address: result.formatted_address } : undefined
    })
  }

  /** Waits for a pending address before saving, for a limited time, unless the user has typed one. */
  async function waitForAddress() {
    if (!isTyped.value) await withTimeout(pendingSearch)
  }

  return { typeText, findAddress, waitForAddress }
}
