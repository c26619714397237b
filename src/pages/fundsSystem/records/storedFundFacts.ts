/*
 * Turns a stored record into key figures and groups of labelled facts for display. Labels come
 * from the form's dictionaries for the given kind, and values pass through two small helpers that
 * turn them into strings. Filtering happens once at the end, so the groups can be written out in
 * full without checking each field.
 */
import type { FundKind, FundRecord } from '@/api/money/fundCalls'
import { fieldLabels, projectQuestions } from '../form/fundDictionaries'
import { createAmountFigure, type FundFigure } from './fundFigures'

interface StoredFact {
  label: string
  value: string
  /** Shows the label above a long value. */
  labelAbove?: boolean
  iconAction?: 'call'
}

/**
 * Returns the figures and facts of a stored fund or declaration. Empty facts are left out. The labels are those of its
 * form, except for `descriptionLabel`, which may differ.
 */
export function getStoredFundFacts(record: FundRecord, kind: FundKind, descriptionLabel: string) {
  const kindLabels = fieldLabels[kind]
  // Figures are not filtered like the facts: all three are returned even if their value is
  // missing.
  const figures: FundFigure[] = [
    createAmountFigure(kindLabels.amount, record.totalAmount),
    { label: kindLabels.income, value: record.returnPercentage, unit: '%', tone: 'green' },
    { label: '资金使用期限', value: record.useDuration, unit: '天', tone: 'plain' },
  ]
  // Reads the stored label text, not the codes, so no dictionary lookup is needed. "a,,b" becomes
  // "a、b", and a missing text becomes an empty fact that is removed below.
  const choices = kindLabels.choices.map(({ field, label }) =>
    createFact(label, record[`${field}Text`]?.split(',').filter(Boolean).join('、')),
  )
  // Facts must be filtered before groups, since a group counts as empty only once its empty facts
  // are gone. That also removes the project group of a fund, and the call icon together with an
  // empty phone number.
  return {
    figures,
    groups: [
      [...choices, createLongFact(descriptionLabel, record.fundDescription)],
      [
        createFact('联系人', record.contactPerson),
        { ...createFact('联系方式', record.contactNumber), iconAction: 'call' as const },
        createFact('联系地址', record.contactAddress),
        createFact('邮箱', record.emailAddress),
        createFact('微信号', record.wechatId),
      ],
      kind === 'Apply'
        ? projectQuestions.map(({ field, label }) => createLongFact(label, record[field]))
        : [],
      [createLongFact(kindLabels.materials, record.requiredMaterials)],
    ]
      .map((facts): StoredFact[] => facts.filter(({ value }) => value))
      .filter((facts) => facts.length),
  }
}

/**
 * `??` replaces only `null` and `undefined`, so the number 0 becomes "0", which is a truthy string
 * and survives the filter.
 */
const createFact = (label: string, value: string | number | null | undefined): StoredFact => ({
  label,
  value: String(value ?? ''),
})

const createLongFact = (...factArgs: Parameters<typeof createFact>): StoredFact => ({
  ...createFact(...factArgs),
  labelAbove: true,
})
