import { type DictItem, findDictItem } from '@/api/platform/dictionary'
import type { VillageResource } from '@/api/village/villageResourceCalls'

/** Names of the dictionaries for the fields of a rural property. */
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

/** Returns the units for the quantity of a property: the dictionary entry of its kind names a group of units. */
export const unitsOf = (dictionaries: Partial<PropertyDictionaries>, kind: DictItem | undefined) =>
  findDictItem(dictionaries.产权资源数量单位, kind?.dictDesc)?.children ?? []

type StoredUnit = VillageResource['unit']

/** Whether a property has this unit. The register of properties stores its `id`, and villages store its `value`. */
export const isStoredUnit = ({ id, value }: DictItem, storedUnit: StoredUnit) =>
  !!storedUnit && [id, value].includes(String(storedUnit))

/** Returns a function that converts a unit to a choice. The choice for the stored unit keeps the stored text. */
export const createUnitChoice =
  (member: 'id' | 'value', storedUnit: StoredUnit) => (unit: DictItem) => ({
    text: unit.label,
    value: isStoredUnit(unit, storedUnit) ? String(storedUnit) : (unit[member] ?? ''),
  })

/** Codes of "闲置" (idle) and "撂荒" (abandoned): nobody uses the property, so it has no contract. */
const statesWithoutContract = ['3', '5']
export const hasContract = (zt: string | number | null | undefined) =>
  !!zt && !statesWithoutContract.includes(String(zt))
