/*
 * Turns a match into card data about the other side. The user's own kind decides everything:
 * whoever released a fund sees the application, and whoever applied sees the fund. Both cards
 * share the match rate, the investment method and the contact fact, and differ in title, amount
 * label, first fact and number.
 */
import type { FundKind, FundMatch } from '@/api/money/fundCalls'
import type { DictItem } from '@/api/platform/dictionary'
import { findLabelInTree } from '@/utils/findLabelInTree'
import { createContactFact, type FundCard } from '../records/fundCard'
import { createAmountFigure } from '../records/fundFigures'

/**
 * Returns the card of a match, which shows the other user's record. `kind`: kind of the user's own record; `methods`:
 * dictionary "金融资金投入方式".
 */
export function toFundMatchCard(
  match: FundMatch,
  kind: FundKind,
  methods: DictItem[] | undefined,
): FundCard {
  // This record may be missing, hence the optional chaining below. The match rate and the number
  // come from `match` itself, so they are still filled in.
  const otherRecord = kind === 'Release' ? match.applyInfo : match.fundInfo
  // `as const` keeps `%` and `green` as literal types, which the unions in `FundFigure` require.
  const matchRate = { label: '匹配度', value: match.matchSize, unit: '%', tone: 'green' } as const
  const method = {
    label: '资金投入方式：',
    value: findLabelInTree(methods, String(otherRecord?.investmentMethod ?? ''), 'dictCode'),
  }
  return kind === 'Release'
    ? {
        title: otherRecord?.jyztmc,
        figures: [createAmountFigure('申请金额', otherRecord?.totalAmount), matchRate],
        facts: [
          { label: '资金申报分类：', value: getAssetLabel(otherRecord?.applyType) },
          method,
          createContactFact(otherRecord),
        ],
        number: { label: '申请编号：', value: match.applyId },
      }
    : {
        title: otherRecord?.fundName ? String(otherRecord.fundName) : otherRecord?.jyztmc,
        figures: [createAmountFigure('资金总额', otherRecord?.totalAmount), matchRate],
        facts: [
          { label: '主体名称：', value: otherRecord?.jyztmc },
          method,
          createContactFact(otherRecord),
        ],
        number: { label: '资金编号：', value: match.fundId },
      }
}

/**
 * Both 1 and "1" mean resources, and other truthy values such as 2 mean products. A missing, empty
 * or zero type gives an empty text instead of a wrong category.
 */
const getAssetLabel = (applyType: string | number | null | undefined) =>
  applyType ? (Number(applyType) === 1 ? '资产资源' : '产品资源') : ''
