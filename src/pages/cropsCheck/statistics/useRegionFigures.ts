import {
  type AuthorisedRegion,
  type CheckStatistics,
  getCheckStatistics,
} from '@/api/survey/cropsCheckAuditCalls'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { useRecord } from '@/components/page/useRecord'
import { storage } from '@/device/storage'
import { isSameId } from '@/utils/isSameId'

const key = 'selectedRegion'

export const regionsIn = (groups: CheckStatistics['list'] | undefined) =>
  (groups ?? []).flatMap(({ list }) => list)

export const isSameRegion = (one: AuthorisedRegion, other: AuthorisedRegion | undefined) =>
  isSameId(one.id, other?.id) && isSameId(one.zzhcCode, other?.zzhcCode)

/** Figures with their region, so that the user submits exactly what is shown. */
interface RegionFigures extends CheckStatistics {
  region?: AuthorisedRegion
}

/**
 * Loads the figures of one of the user's regions: the one chosen last if the user is still responsible for it,
 * otherwise the first.
 */
export function useRegionFigures() {
  let shownRegion: AuthorisedRegion | undefined

  async function load() {
    if (!shownRegion) {
      // Uses only the region list; the totals cover all regions together.
      const { data, ...reply } = await getCheckStatistics()
      const regions = regionsIn(data?.list)
      const storedRegion = storage.get<AuthorisedRegion>(key)
      const keptRegion = regions.find((region) => isSameRegion(region, storedRegion))
      if (data && !keptRegion) storage.remove(key)
      shownRegion ??= keptRegion ?? regions[0]
      if (!shownRegion) return { ...reply, data: data as RegionFigures | null }
    }
    const region = shownRegion
    const { zzhcCode: regionCode, taskId, allocationId } = region
    const { data, ...reply } = await getCheckStatistics({ regionCode, taskId, allocationId })
    const figures: RegionFigures | null = data && { ...data, region }
    return { ...reply, data: figures }
  }

  const { record, state, load: reload, retry } = useRecord(load, { reloadOnShow: true })

  async function choose(region: AuthorisedRegion) {
    shownRegion = region
    storage.set(key, region)
    const isStillHere = rememberPage()
    await reload()
    // No toast if the user has left the page or chosen another region.
    if (shownRegion !== region || !isStillHere()) return
    if (!isSameRegion(region, record.value?.region)) toast('数据加载失败，请下拉重试')
  }

  return { figures: record, state, reload, retry, choose }
}
