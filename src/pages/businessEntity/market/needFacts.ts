import type { DemandDetail } from '@/api/market/goodsAndNeedsCalls'
import { formatDateOrTime } from '@/utils/recordTimes'

const wageUnits: Partial<Record<string, string>> = {
  按日支付: '元/日',
  按周支付: '元/周',
  按月支付: '元/月',
  按年支付: '元/年',
}

/**
 * Returns the wage of a labour post: an amount with its unit, or text such as "面议" unchanged. Undefined if the wage or
 * the pay period is missing, or if an amount's pay period is unknown.
 */
export function formatWage({ reward, jszq }: Pick<DemandDetail, 'reward' | 'jszq'>) {
  if (!reward || !jszq) return undefined
  const amount = Number(reward)
  if (Number.isNaN(amount)) return String(reward)
  const unit = wageUnits[jszq]
  return unit && amount.toFixed(2) + unit
}

type Fact = [label: string, value: string | number | null | undefined]

const sideLabels: Partial<Record<string, string>> = { 1: '找工作', 0: '找工人' }

function getLabourFacts(need: DemandDetail): Fact[] {
  const side = sideLabels[String(need.supplyOrDemand)]
  return [
    ['地址', need.workAddress],
    ['工种', need.needWorkTypeVo],
    ...(side ? [['类别', side] satisfies Fact] : []),
    ['人数', need.needPersonNum ? `${need.needPersonNum}名` : undefined],
    ['报酬', formatWage(need)],
    ['时间', formatDateOrTime(need.byDate)],
    ['描述', need.positionRequest],
  ]
}

function getMaterialFacts(need: DemandDetail): Fact[] {
  const side = String(need.supplyOrDemand) === '0' ? '提供' : '需求'
  return [
    ['物资类型', need.wzlx],
    [`${side}地址`, need.address],
    [`${side}数量`, Number(need.needNum) ? `${need.needNum}${need.unit ?? ''}` : undefined],
    [`${side}时间`, formatDateOrTime(need.byDate)],
    [`${side}描述`, need.description],
  ]
}

/** Returns the facts of a post. `type` is "lw" (labour) or "wz" (materials). */
export function getNeedFacts(type: string, need: DemandDetail): Fact[] {
  if (type === 'lw') return getLabourFacts(need)
  return type === 'wz' ? getMaterialFacts(need) : []
}
