import type { DictItem } from '@/api/platform/dictionary'
import { formatThousands } from '@/utils/displayFormats'

/** Dictionaries for the codes in project records. */
export const dictionaryNames = [
  '房屋结构',
  '房屋类型',
  '宅基地权证类型',
  '宅基地标的类型',
  '农村集体经营性资产标的类型',
  '规划用途',
  '林权标的类型',
  '林权项目权证类型',
  '林种',
  '耕层厚度',
  '土壤质地',
  '土壤结构',
  '机械化程度',
  '交通信息',
  '供水',
  '耕地质量评价',
  '土壤容重',
  '速效钾',
  '有效磷',
  '全氮',
  '有机质',
  '防洪排涝能力',
  '土地平整程度',
  '灌溉水源',
  'pH',
  '路面类型',
  '土壤污染状态',
  '土壤盐渍化程度',
  '植被覆盖度',
  '气候类型',
  '招标采购方式',
  '招标组织形式',
] as const
export type DictionaryName = (typeof dictionaryNames)[number]
/** The dictionaries that have loaded. */
export type DictionaryEntries = Partial<Record<DictionaryName, DictItem[]>>

/** Formats a field for display; `record` is the whole record. */
export type Format<Row> = (value: unknown, record: Row, dictionaries: DictionaryEntries) => string

/** Table row: its label, its field and how to format it. */
export type Fact<Row> = [label: string, field: Extract<keyof Row, string>, format?: Format<Row>]

/** A titled table, ready to be shown. */
export interface Section {
  title: string
  lines: { label: string; text: string }[]
  /** Dictionaries that the table needs, but that haven't loaded yet. */
  missingDictionaries?: DictionaryName[]
}

const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

export const formatOrDash = (value: unknown) => (value ? textOf(value) : '') || '-'
/** Returns an empty string for a missing value. Unlike `formatOrDash`, keeps the number 0. */
export const formatOrEmpty = (value: unknown) => textOf(value)
export const createUnitFormat = (unit: string) => (value: unknown) =>
  value ? `${formatThousands(textOf(value))}${unit}` : '-'

/**
 * Returns the label of a code, or "…" until its dictionary has loaded. If several entries match, the last one counts
 * (`getTreeList`, `getTreeListId`).
 */
const labelOf = (entries: DictItem[] | undefined, key: 'dictCode' | 'id', code: unknown) =>
  entries ? entries.findLast((entry) => entry[key] === textOf(code))?.label || '-' : '…'
export const createLabelFormat =
  (name: DictionaryName, key: 'dictCode' | 'id' = 'dictCode'): Format<unknown> =>
  (code, _, dictionaries) =>
    code ? labelOf(dictionaries[name], key, code) : '-'

/** Creates a format for yes-no fields. The string "0" means no, but the number 0 means that the value is missing. */
const createFlagFormat = (yes: string, no: string) => (code: unknown) =>
  (code ? { 1: yes, 0: no }[textOf(code)] : undefined) ?? '-'
export const formatPresence = createFlagFormat('有', '无')
export const formatYesNo = createFlagFormat('是', '否')

export const createSection = <Row>(
  title: string,
  facts: Fact<Row>[],
  record: Row,
  dictionaries: DictionaryEntries,
): Section => {
  const missingDictionaries = new Set<DictionaryName>()
  const recorder = new Proxy(dictionaries, {
    get(entries, name: DictionaryName) {
      if (!entries[name]) missingDictionaries.add(name)
      return entries[name]
    },
  })
  const lines = facts.map(([label, field, format = formatOrDash]) => ({
    label,
    text: format(record[field], record, recorder),
  }))
  return { title, lines, missingDictionaries: [...missingDictionaries] }
}

/** Whether a table has any value other than "-" (`filteredPlaceInfo`). */
export const hasValues = ({ lines }: Section) => lines.some(({ text }) => text !== '-')
