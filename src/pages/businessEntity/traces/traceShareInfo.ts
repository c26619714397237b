import type { TraceView } from '@/api/farm/traceCalls'
import { getFirstUrl } from '@/utils/storedUrls'

/** Data for the poster of a harvest. */
export interface ShareInfo {
  harvestId: string
  traceSourceId: string
  name: string
  /** URL of the product photo; may be empty. */
  image: string
  classify1: string
  classify2: string
  /** Name of the producer. */
  jyztmc: string
}

export const shareInfoOf = (
  harvestId: string,
  { traceSource, tJyglJyzt }: TraceView,
): ShareInfo => ({
  harvestId,
  traceSourceId: traceSource?.id ?? '',
  name: traceSource?.name ?? '',
  image: getFirstUrl(traceSource?.pictures) ?? '',
  classify1: traceSource?.classify1 ?? '',
  classify2: traceSource?.classify2 ?? '',
  jyztmc: tJyglJyzt?.jyztmc ?? '',
})
