import { type DictItem, entryOf, getAllDictList } from '@/api/dictionary'
import type { VillageResource } from '@/api/villageResources'

const dictionaries = [
  '产权资源品种',
  '产权资源数量单位',
  '农村资源权属状态',
  '农村资源当前状态',
  '价格单位',
  '农村资源流转意向',
] as const

/** The vocabularies in which resources are described. */
export type ResourceWords = Record<(typeof dictionaries)[number], DictItem[]>

export const getResourceWords = () => getAllDictList(dictionaries)

/** The variety of a resource and the one below it; of an unknown variety nothing can be told. */
export function varietyOf(
  { 产权资源品种: varieties }: ResourceWords,
  { jypz, twolx }: Pick<VillageResource, 'jypz' | 'twolx'>,
) {
  const variety = entryOf(varieties, jypz)
  return { variety, kind: entryOf(variety?.children, twolx) }
}

/** The units in which a kind is counted: its entry names their group. */
export const unitsOf = ({ 产权资源数量单位: groups }: ResourceWords, kind: DictItem | undefined) =>
  entryOf(groups, kind?.dictDesc)?.children ?? []

/** In these states nobody else uses the resource under a contract. */
const free = ['3', '5']
export const hasContract = (zt: string | number | null | undefined) =>
  !!zt && !free.includes(String(zt))
