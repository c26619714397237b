import { computed } from 'vue'
import type { FundKind } from '@/api/money/fundCalls'
import { type DictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'

/** For each field with choices, the name of the dictionary that contains them. */
const dictionaryNames = {
  sourceOfFunds: '金融资金来源',
  investmentDirection: '金融资金投向',
  investmentMethod: '金融资金投入方式',
  returnMethod: '金融资金回报方式',
} as const

export type ChoiceField = keyof typeof dictionaryNames
export type FundDictionaries = Record<ChoiceField, DictItem[]>

export function useFundDictionaries() {
  const { dictionaries } = useDictionaries(Object.values(dictionaryNames))
  return computed(() => {
    const fields = Object.entries(dictionaryNames).map(([field, name]) => [
      field,
      dictionaries.value[name],
    ])
    return Object.fromEntries(fields) as FundDictionaries
  })
}

export const splitCodes = (text: string | number | null | undefined) =>
  String(text ?? '')
    .split(',')
    .filter(Boolean)

type Entry = Pick<DictItem, 'dictCode' | 'label'>

export const findEntries = (entries: Entry[], codes: string[]) =>
  entries.filter(({ dictCode }) => codes.includes(dictCode))

export const joinLabels = (entries: Entry[]) => entries.map(({ label }) => label).join()

interface ChoiceRow {
  field: ChoiceField
  label: string
  placeholder: string
  isMultiple?: boolean
}

/** For each form: its own labels for fields that both forms have, and the order of its fields with choices. */
export const fieldLabels: Record<
  FundKind,
  { amount: string; choices: ChoiceRow[]; income: string; materials: string; materialsHint: string }
> = {
  Release: {
    amount: '资金总额',
    choices: [
      {
        field: 'sourceOfFunds',
        label: '资金来源',
        placeholder: '请选择资金来源(支持多选)',
        isMultiple: true,
      },
      { field: 'investmentMethod', label: '资金投入方式', placeholder: '请选择资金投入方式' },
      {
        field: 'investmentDirection',
        label: '资金投向',
        placeholder: '请选择资金投向(支持多选)',
        isMultiple: true,
      },
      { field: 'returnMethod', label: '资金回报方式', placeholder: '请选择资金回报方式' },
    ],
    income: '期待收益',
    materials: '所需材料说明',
    materialsHint: '请输入',
  },
  Apply: {
    amount: '申请资金金额',
    choices: [
      {
        field: 'investmentDirection',
        label: '资金用途',
        placeholder: '请选择资金用途(支持多选)',
        isMultiple: true,
      },
      {
        field: 'sourceOfFunds',
        label: '需要资金性质',
        placeholder: '请选择资金性质(支持多选)',
        isMultiple: true,
      },
      { field: 'investmentMethod', label: '资金投入方式', placeholder: '请选择资金投入方式' },
      { field: 'returnMethod', label: '资金回报方式', placeholder: '请选择资金回报方式' },
    ],
    income: '预计收益',
    materials: '情况说明',
    materialsHint: '请填写情况说明内容描述。',
  },
}

export const projectQuestions = [
  {
    field: 'introduction',
    label: '项目概况',
    hint: '介绍创业项目的基本情况，包括项目的名称、创始人信息、项目背景和概念。',
  },
  {
    field: 'operationMode',
    label: '运营模式',
    hint: '阐述创业项目的运营模式，包括管理团队组成、运营流程、成本结构等。',
  },
  {
    field: 'financialPlanning',
    label: '财务规划',
    hint: '列出创业项目的财务数据，包括收入预测、成本预算、盈利预期等，以及资金需求和用途。',
  },
  {
    field: 'riskManagement',
    label: '风险管理',
    hint: '分析可能面临的风险，并提出应对策略，以保证项目的顺利运营和发展。',
  },
  {
    field: 'developmentSupport',
    label: '发展支持',
    hint: '设定明确的发展目标和时间表，阐述项目的成长路径和战略规划，以便吸引投资者的支持和合作。',
  },
] as const
