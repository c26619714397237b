/*
 * Holds the state of a farm's overview, filled by two parallel requests. Each reply updates its
 * own ref, so one part can be shown although the other failed, and `failed` covers both. `load`
 * can be called again for a retry or another farm; only the latest call may store its replies.
 */
import { shallowRef } from 'vue'
import {
  type FarmOverview,
  getFarmOverview,
  getPlots,
  type PlotRecord,
} from '@/api/farm/farmPlotCalls'

export interface FirstPlots {
  rows: PlotRecord[]
  total: number
  totalArea?: number
}

/** Loads a farm's figures and first plots. If a request fails, its previous data for the same farm is kept. */
export function useFarmOverview() {
  const overview = shallowRef<FarmOverview>()
  const plots = shallowRef<FirstPlots>()
  const failed = shallowRef(false)
  let loadedBusinessId = ''
  let lastRequestId = 0

  async function load(businessId: string) {
    const requestId = ++lastRequestId
    // Clears the data before the requests start, so that one farm's figures never appear under
    // another. Loading the same farm again leaves them visible.
    if (businessId !== loadedBusinessId) {
      overview.value = undefined
      plots.value = undefined
    }
    loadedBusinessId = businessId
    failed.value = false
    // Each request catches its own error; otherwise `Promise.all` would reject and the other reply
    // would be lost.
    const [overviewReply, plotsReply] = await Promise.all([
      getFarmOverview({ businessId }).catch(() => undefined),
      getPlots({ businessId, pageNum: 1, pageSize: 10 }).catch(() => undefined),
    ])
    if (requestId !== lastRequestId) return
    // A successful reply without data becomes an empty object, because undefined means that
    // nothing has loaded.
    if (overviewReply?.code === 200) overview.value = overviewReply.data ?? {}
    const firstPlots = plotsReply?.data as FirstPlots | null | undefined
    if (plotsReply?.code === 200) plots.value = firstPlots ?? { rows: [], total: 0 }
    failed.value = overviewReply?.code !== 200 || plotsReply?.code !== 200
  }
  return { overview, plots, failed, load }
}
