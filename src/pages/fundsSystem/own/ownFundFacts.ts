import type { FundKind, FundRecord } from '@/api/money/fundCalls'

/** What the user's own list tells of a fund, or of a declaration. */
export const ownFacts = (record: FundRecord, kind: FundKind) =>
  kind === 'Release'
    ? {
        number: { label: '资金编号：', value: record.id },
        facts: [
          { label: '资金金额：', value: record.totalAmount, look: 'yuan' as const },
          { label: '资金来源：', value: record.sourceOfFundsText },
          { label: '联系人：', value: record.contactPerson },
          { label: '联系电话：', value: record.contactNumber },
        ],
      }
    : {
        number: { label: '申请编号：', value: record.id },
        facts: [
          { label: '资金申报分类：', value: record.applyTypeText },
          { label: '申请资金金额：', value: record.totalAmount, look: 'yuan' as const },
          { label: '资金投入方式：', value: record.investmentMethodText },
          { label: '联系人：', value: record.contactPerson },
          { label: '联系电话：', value: record.contactNumber },
        ],
      }
