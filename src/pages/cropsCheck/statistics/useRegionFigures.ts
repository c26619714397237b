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

/** Figures never part from the region that they are about: what is submitted is what stands there. */
interface RegionFigures extends CheckStatistics {
  region?: AuthorisedRegion
}

/**
 * The figures of one of the user's regions: of the one that he chose last, while he still answers for it,
 * or else of the first.
 */
export function useRegionFigures() {
  let shown: AuthorisedRegion | undefined

  async function load() {
    if (!shown) {
      // This answer adds up all regions: it only tells which there are.
      const { data, ...reply } = await getCheckStatistics()
      const regions = regionsIn(data?.list)
      const chosen = storage.get<AuthorisedRegion>(key)
      const kept = regions.find((region) => isSameRegion(region, chosen))
      if (data && !kept) storage.remove(key)
      shown ??= kept ?? regions[0]
      if (!shown) return { ...reply, data: data as RegionFigures | null }
    }
    const region = shown
    const { zzhcCode: regionCode, taskId, allocationId } = region
    const { data, ...reply } = await getCheckStatistics({ regionCode, taskId, allocationId })
    const figures: RegionFigures | null = data && { ...data, region }
    return { ...reply, data: figures }
  }

  const { record, state, load: reload, retry } = useRecord(load, { reloadOnShow: true })

  async function choose(region: AuthorisedRegion) {
    shown = region
    storage.set(key, region)
    const stillHere = rememberPage()
    await reload()
    // He has left, or chosen otherwise meanwhile.
    if (shown !== region || !stillHere()) return
    if (!isSameRegion(region, record.value?.region)) toast('数据加载失败，请下拉重试')
  }

  return { figures: record, state, reload, retry, choose }
}
