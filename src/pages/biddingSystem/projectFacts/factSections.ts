import type { DictItem } from '@/api/platform/dictionary'
import { withThousands } from '@/utils/displayFormats'

/** Dictionaries in whose codes projects are described. */
export const wordNames = [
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
export type WordName = (typeof wordNames)[number]
export type Words = Record<WordName, DictItem[]>

/** How a field is written for people; `record` is all that it stands in. */
export type Format<Row> = (value: unknown, record: Row, words: Words) => string

/** A line of a table: its label, the field that it shows, and how. */
export type Fact<Row> = [label: string, field: Extract<keyof Row, string>, format?: Format<Row>]

/** A titled table, ready to be shown. */
export interface Section {
  title: string
  lines: { label: string; text: string }[]
}

const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

export const plain = (value: unknown) => (value ? textOf(value) : '') || '-'
/** What is missing leaves its place empty. */
export const asIs = (value: unknown) => textOf(value)
export const inUnit = (unit: string) => (value: unknown) =>
  value ? `${withThousands(textOf(value))}${unit}` : '-'

/** The last of several entries counts (`getTreeList`, `getTreeListId`). */
const labelOf = (entries: DictItem[], key: 'dictCode' | 'id', code: unknown) =>
  code ? entries.findLast((entry) => entry[key] === textOf(code))?.label || '-' : '-'
export const named =
  (name: WordName, key: 'dictCode' | 'id' = 'dictCode'): Format<unknown> =>
  (code, _, words) =>
    labelOf(words[name], key, code)

/** The text "0" is an answer, the number 0 is none. */
const oneOf = (yes: string, no: string) => (code: unknown) =>
  (code ? { 1: yes, 0: no }[textOf(code)] : undefined) ?? '-'
export const there = oneOf('有', '无')
export const yesNo = oneOf('是', '否')

export const section = <Row>(
  title: string,
  facts: Fact<Row>[],
  record: Row,
  words: Words,
): Section => ({
  title,
  lines: facts.map(([label, field, format = plain]) => ({
    label,
    text: format(record[field], record, words),
  })),
})

/** Nobody reads a table of dashes (`filteredPlaceInfo`). */
export const tellsSomething = ({ lines }: Section) => lines.some(({ text }) => text !== '-')
