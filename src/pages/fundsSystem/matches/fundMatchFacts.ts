/*
 * Builds a record number and a list of labelled facts about the other side of a match. The user's
 * own kind selects the record to read and the wording, while the entity name comes first and the
 * shared facts come last in both variants. `look` marks the values that are a percentage or an
 * amount.
 */
import type { DictItem } from '@/api/platform/dictionary'
import type { FundKind, FundMatch } from '@/api/money/fundCalls'
import { findSiblingNames } from '@/utils/findSiblingNames'

/** What a match tells of its other side. `kind`: the user's own. `methods`: "金融资金投入方式". */
export function matchFacts(match: FundMatch, kind: FundKind, methods: DictItem[] | undefined) {
  const other = kind === 'Release' ? match.applyInfo : match.fundInfo
  // The code may be a number or missing, so it becomes a string before it is looked up by
  // `dictCode`.
  const method = findSiblingNames(methods, String(other?.investmentMethod ?? ''), 'dictCode')
  const entity = { label: '主体名称：', value: other?.jyztmc }
  const rest = [
    { label: '资金投入方式：', value: method },
    { label: '匹配度(%)：', value: match.matchSize, look: 'percent' as const },
    { label: '联系人：', value: other?.contactPerson },
    { label: '联系方式：', value: other?.contactNumber },
  ]
  // Has no label, because the two variants name the amount differently. Each spreads this in after
  // its own label.
  const amount = { value: other?.totalAmount, look: 'amount' as const }
  return kind === 'Release'
    ? {
        number: { label: '申请编号：', value: match.applyId },
        facts: [
          entity,
          { label: '资金申报分类：', value: assetsOf(other?.applyType) },
          { label: '申请金额(元)：', ...amount },
          ...rest,
        ],
      }
    : {
        number: { label: '资金编号：', value: match.fundId },
        facts: [
          entity,
          { label: '资金名称：', value: other?.fundName },
          { label: '资金总额(元)：', ...amount },
          ...rest,
        ],
      }
}

const assetsOf = (applyType: string | number | null | undefined) =>
  applyType ? (Number(applyType) === 1 ? '资产资源' : '产品资源') : ''
