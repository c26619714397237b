import { shallowRef } from 'vue'
import {
  type AuthorisedRegion,
  type CheckStatistics,
  getCropsStatistic,
} from '@/api/cropsCheckAudits'
import { toast } from '@/app/messages'
import { useRecord } from '@/components/record'
import { storage } from '@/device/storage'

const key = 'selectedRegion'

type Groups = CheckStatistics['list']

export const regionsIn = (groups: Groups) => (groups ?? []).flatMap(({ list }) => list)

export const isSameRegion = (one: AuthorisedRegion, other: AuthorisedRegion | undefined) =>
  one.id === other?.id && one.zzhcCode === other.zzhcCode

/** Figures never part from the region that they are about: what is submitted is what stands there. */
export interface RegionFigures extends CheckStatistics {
  region?: AuthorisedRegion
}

/**
 * The figures of one of the user's regions: of the one that he chose last, while he still answers for it,
 * or else of the first.
 */
export function useRegionFigures() {
  const chosen = shallowRef(storage.get<AuthorisedRegion>(key))
  let checked = !chosen.value

  const ask = ({ zzhcCode: regionCode, taskId, allocationId }: AuthorisedRegion) =>
    getCropsStatistic({ regionCode, taskId, allocationId })

  async function load() {
    let reply = await (checked && chosen.value ? ask(chosen.value) : getCropsStatistic())
    if (!checked && reply.data) {
      checked = true
      const { list } = reply.data
      const stands = regionsIn(list).some((region) => isSameRegion(region, chosen.value))
      if (chosen.value && stands) reply = await ask(chosen.value)
      else {
        storage.remove(key)
        chosen.value = undefined
      }
    }
    const region = chosen.value ?? regionsIn(reply.data?.list)[0]
    const data: RegionFigures | null = reply.data && { ...reply.data, region }
    return { ...reply, data }
  }

  const { record, state, load: reload, retry } = useRecord(load)

  async function choose(region: AuthorisedRegion) {
    chosen.value = region
    storage.set(key, region)
    await reload()
    if (!isSameRegion(region, record.value?.region)) toast('数据加载失败，请下拉重试')
  }

  return { figures: record, state, reload, retry, choose }
}
