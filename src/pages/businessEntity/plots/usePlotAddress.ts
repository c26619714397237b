import { ref, toRef } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { useSuggestion } from '@/components/form/useSuggestion'
import type { Coordinates } from '@/components/place/map/mapRecords'
import { useAddressOnMap } from '@/components/place/map/useAddressOnMap'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { withTimeout } from '@/utils/withTimeout'
import { cornerOf, type PlotDrawing } from './plotForm'

/** The address of a plot: typed by the user, or else found from its drawing by geocoding. */
export function usePlotAddress(plot: { address: string }) {
  const corner = ref<Coordinates>()
  const { typeAddress, storePickedPlace } = useAddressOnMap(
    toRef(plot, 'address'),
    () => corner.value,
    (position) => (corner.value = position),
    { wgs84: true },
  )
  const suggest = useSuggestion(plot, 'address')
  let pendingSearch: Promise<unknown> = Promise.resolve()

  function findAddress(drawing: PlotDrawing) {
    const point = cornerOf(drawing)
    if (!point) return
    const [lon, lat] = point
    // Clears the address of the previous drawing until the new one has been found, but keeps a typed one.
    storePickedPlace({ address: '', lon, lat })
    if (plot.address) return
    pendingSearch = suggest(async () => {
      const { formatted_address: address } = await getAddressByLocation(...wgs84ToGcj02(lon, lat))
      return address ? { address } : undefined
    })
  }

  /** Waits for a pending address before saving, for a limited time, unless there is one already. */
  async function waitForAddress() {
    if (!plot.address) await withTimeout(pendingSearch)
  }

  return { typeText: typeAddress, findAddress, waitForAddress }
}
