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

/** A farm's figures and its first plots. If one of the two requests fails, its previous data stays. */
export function useFarmOverview() {
  const figures = shallowRef<FarmOverview>()
  const plots = shallowRef<FirstPlots>()
  const failed = shallowRef(false)
  let loadedBusinessId = ''
  let lastRequestId = 0

  async function load(businessId: string) {
    const requestId = ++lastRequestId
    if (businessId !== loadedBusinessId) {
      figures.value = undefined
      plots.value = undefined
    }
    loadedBusinessId = businessId
    failed.value = false
    const [farm, page] = await Promise.all([
      getFarmOverview({ businessId }).catch(() => undefined),
      getPlots({ businessId, pageNum: 1, pageSize: 10 }).catch(() => undefined),
    ])
    if (requestId !== lastRequestId) return
    if (farm?.code === 200) figures.value = farm.data ?? {}
    const firstPlots = page?.data as FirstPlots | null | undefined
    if (page?.code === 200) plots.value = firstPlots ?? { rows: [], total: 0 }
    failed.value = farm?.code !== 200 || page?.code !== 200
  }
  return { figures, plots, failed, load }
}
