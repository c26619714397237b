import type { FundKind, FundRecord } from '@/api/money/fundCalls'
import { fieldLabels, projectQuestions } from '../form/fundDictionaries'
import { fundAmount, type FundFigure } from './fundFigures'

interface StoredFact {
  label: string
  value: string
  /** Shows the label above a long value. */
  labelAbove?: boolean
  iconAction?: 'call'
}

/** Returns the data of a stored fund or declaration, with the labels of its form. Empty fields are left out. */
export function storedFundFacts(record: FundRecord, kind: FundKind, description: string) {
  const kindLabels = fieldLabels[kind]
  const figures: FundFigure[] = [
    fundAmount(kindLabels.amount, record.totalAmount),
    { label: kindLabels.income, value: record.returnPercentage, unit: '%', tone: 'green' },
    { label: '资金使用期限', value: record.useDuration, unit: '天', tone: 'plain' },
  ]
  const choices = kindLabels.choices.map(({ field, label }) =>
    fact(label, record[`${field}Text`]?.split(',').filter(Boolean).join('、')),
  )
  return {
    figures,
    groups: [
      [...choices, longText(description, record.fundDescription)],
      [
        fact('联系人', record.contactPerson),
        { ...fact('联系方式', record.contactNumber), iconAction: 'call' as const },
        fact('联系地址', record.contactAddress),
        fact('邮箱', record.emailAddress),
        fact('微信号', record.wechatId),
      ],
      kind === 'Apply'
        ? projectQuestions.map(({ field, label }) => longText(label, record[field]))
        : [],
      [longText(kindLabels.materials, record.requiredMaterials)],
    ]
      .map((facts): StoredFact[] => facts.filter(({ value }) => value))
      .filter((facts) => facts.length),
  }
}

const fact = (label: string, value: string | number | null | undefined): StoredFact => ({
  label,
  value: String(value ?? ''),
})

const longText = (...told: Parameters<typeof fact>): StoredFact => ({
  ...fact(...told),
  labelAbove: true,
})
