import type { FundKind, FundMatch } from '@/api/money/fundCalls'
import type { DictItem } from '@/api/platform/dictionary'
import { labelInTree } from '@/utils/labelInTree'
import { contactIn, type FundCard } from '../records/fundCard'
import { fundAmount } from '../records/fundFigures'

/** Returns the card of a match, about its other side. `kind`: the user's own record; `methods`: "金融资金投入方式". */
export function fundMatchCard(
  match: FundMatch,
  kind: FundKind,
  methods: DictItem[] | undefined,
): FundCard {
  const other = kind === 'Release' ? match.applyInfo : match.fundInfo
  const fit = { label: '匹配度', value: match.matchSize, unit: '%', tone: 'green' } as const
  const method = {
    label: '资金投入方式：',
    value: labelInTree(methods, String(other?.investmentMethod ?? ''), 'dictCode'),
  }
  return kind === 'Release'
    ? {
        title: other?.jyztmc,
        figures: [fundAmount('申请金额', other?.totalAmount), fit],
        facts: [
          { label: '资金申报分类：', value: assetsOf(other?.applyType) },
          method,
          contactIn(other),
        ],
        number: { label: '申请编号：', value: match.applyId },
      }
    : {
        title: other?.fundName ? String(other.fundName) : other?.jyztmc,
        figures: [fundAmount('资金总额', other?.totalAmount), fit],
        facts: [{ label: '主体名称：', value: other?.jyztmc }, method, contactIn(other)],
        number: { label: '资金编号：', value: match.fundId },
      }
}

const assetsOf = (applyType: string | number | null | undefined) =>
  applyType ? (Number(applyType) === 1 ? '资产资源' : '产品资源') : ''
