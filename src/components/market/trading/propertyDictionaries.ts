import { type DictItem, findDictItem } from '@/api/platform/dictionary'

/** Dictionaries for the fields of a rural property. */
export const propertyDictionaries = [
  '产权资源品种',
  '产权资源数量单位',
  '农村资源权属状态',
  '农村资源当前状态',
  '价格单位',
  '农村资源流转意向',
] as const
export type PropertyDictionaries = Record<(typeof propertyDictionaries)[number], DictItem[]>

/** Returns the variety of a property and the kind within it; both are undefined if the variety is unknown. */
export function varietyOf(
  varieties: DictItem[] | undefined,
  { jypz, twolx }: { jypz?: string | null; twolx?: string | null },
) {
  const variety = findDictItem(varieties, jypz)
  return { variety, kind: findDictItem(variety?.children, twolx) }
}

/** Returns the units of the group that the kind's dictionary entry names. */
export const unitsOf = (words: Partial<PropertyDictionaries>, kind: DictItem | undefined) =>
  findDictItem(words.产权资源数量单位, kind?.dictDesc)?.children ?? []

/** States in which no contract lets others use the property. */
const contractFreeStates = ['3', '5']
export const hasContract = (zt: string | number | null | undefined) =>
  !!zt && !contractFreeStates.includes(String(zt))
