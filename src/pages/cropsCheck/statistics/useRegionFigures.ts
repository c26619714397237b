import {
  type AuthorisedRegion,
  type CropCheckStatistics,
  getCheckStatistics,
} from '@/api/survey/cropsCheckAuditCalls'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { useRecord } from '@/components/page/useRecord'
import { storage } from '@/device/storage'
import { isSameId } from '@/utils/isSameId'

const storageKey = 'selectedRegion'

export const regionsIn = (groups: CropCheckStatistics['list'] | undefined) =>
  (groups ?? []).flatMap(({ list }) => list)

export const isSameRegion = (one: AuthorisedRegion, other: AuthorisedRegion | undefined) =>
  isSameId(one.id, other?.id) && isSameId(one.zzhcCode, other?.zzhcCode)

/** Figures with their region, so that the user submits exactly what is shown. */
interface RegionFigures extends CropCheckStatistics {
  region?: AuthorisedRegion
}

/**
 * Loads the figures of one of the user's regions: the one chosen last if the user is still responsible for it,
 * otherwise the first.
 */
export function useRegionFigures() {
  let selectedRegion: AuthorisedRegion | undefined

  async function load() {
    if (!selectedRegion) {
      // Only the region list of this response is used: its figures are totals of all regions.
      const { data, ...reply } = await getCheckStatistics()
      const regions = regionsIn(data?.list)
      const storedRegion = storage.get<AuthorisedRegion>(storageKey)
      const keptRegion = regions.find((region) => isSameRegion(region, storedRegion))
      if (data && !keptRegion) storage.remove(storageKey)
      selectedRegion ??= keptRegion ?? regions[0]
      if (!selectedRegion) return { ...reply, data: data as RegionFigures | null }
    }
    const region = selectedRegion
    const { zzhcCode: regionCode, taskId, allocationId } = region
    const { data, ...reply } = await getCheckStatistics({ regionCode, taskId, allocationId })
    const figures: RegionFigures | null = data && { ...data, region }
    return { ...reply, data: figures }
  }

  const { record, state, load: reload, retry, isOutdated } = useRecord(load, { reloadOnShow: true })

  async function choose(region: AuthorisedRegion) {
    selectedRegion = region
    storage.set(storageKey, region)
    const isStillHere = rememberPage()
    await reload()
    // No toast if the user has left the page or chosen another region.
    if (selectedRegion !== region || !isStillHere()) return
    if (!isSameRegion(region, record.value?.region)) toast('数据加载失败，请下拉重试')
  }

  return { figures: record, state, isOutdated, reload, retry, choose }
}
