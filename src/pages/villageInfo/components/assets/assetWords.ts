import { type DictItem, entryOf } from '@/api/dictionary'
import type { Choice } from '@/components/choice'

export const assetDictionaries = [
  '产权资源品种',
  '产权资源数量单位',
  '农村资源权属状态',
  '农村资源当前状态',
  '价格单位',
  '农村资源流转意向',
] as const
export type AssetWords = Partial<Record<(typeof assetDictionaries)[number], DictItem[]>>

/** The units in which a variety is counted: its entry names their group. */
export const unitsOf = (words: AssetWords, variety: DictItem | undefined): Choice[] =>
  (entryOf(words.产权资源数量单位, variety?.dictDesc ?? '')?.children ?? []).map(
    ({ label: text, value = '' }) => ({ text, value }),
  )
