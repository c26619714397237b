import type { TraceView } from '@/api/farm/traceCalls'
import { firstAddress } from '@/utils/storedAddresses'

/** What the poster of a harvest shows. */
export interface ShareInfo {
  harvestId: string
  traceSourceId: string
  name: string
  /** Of the product; it may be missing. */
  image: string
  classify1: string
  classify2: string
  /** The producer. */
  jyztmc: string
}

export const shareInfoOf = (
  harvestId: string,
  { traceSource, tJyglJyzt }: TraceView,
): ShareInfo => ({
  harvestId,
  traceSourceId: traceSource?.id ?? '',
  name: traceSource?.name ?? '',
  image: firstAddress(traceSource?.pictures) ?? '',
  classify1: traceSource?.classify1 ?? '',
  classify2: traceSource?.classify2 ?? '',
  jyztmc: tJyglJyzt?.jyztmc ?? '',
})
