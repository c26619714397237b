import type { FundKind, FundRecord } from '@/api/money/fundCalls'
import { createContactFact, type FundCard } from '../records/fundCard'
import { createAmountFigure } from '../records/fundFigures'

/** Returns the card of the user's own fund or declaration. */
export const toOwnFundCard = (record: FundRecord, kind: FundKind): FundCard =>
  kind === 'Release'
    ? {
        title: record.fundName ? String(record.fundName) : undefined,
        figures: [createAmountFigure('资金金额', record.totalAmount)],
        facts: [
          { label: '资金来源：', value: record.sourceOfFundsText?.replaceAll(',', '、') },
          createContactFact(record),
        ],
        number: { label: '资金编号：', value: record.id },
      }
    : {
        figures: [createAmountFigure('申请资金金额', record.totalAmount)],
        facts: [
          { label: '资金申报分类：', value: record.applyTypeText },
          { label: '资金投入方式：', value: record.investmentMethodText },
          createContactFact(record),
        ],
        number: { label: '申请编号：', value: record.id },
      }
