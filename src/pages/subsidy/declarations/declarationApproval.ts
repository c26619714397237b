import type { DeclarationRow } from '@/api/money/subsidyCalls'
import { type DictItem, findDictItem } from '@/api/platform/dictionary'
import type { StateLook } from '@/components/cards/stateLook'

const rejectedCodes = ['2', '5', '8']
/** "待村级审核", "镇级公示中", "县级公示中" and "待发放". */
const pendingCodes = ['0', '3', '6', '9']

export const isSubsidyPaid = ({ spzt }: Pick<DeclarationRow, 'spzt'>) => String(spzt) === '10'

/** Returns the text and colour of a declaration's state. `states`: from the dictionary "种植补贴项目审批状态". */
export function approvalOf(row: Pick<DeclarationRow, 'spzt'>, states: DictItem[]): StateLook {
  const code = String(row.spzt ?? '')
  const text = findDictItem(states, code)?.label ?? '-'
  if (rejectedCodes.includes(code)) return { text, tone: 'bad' }
  return { text, tone: pendingCodes.includes(code) ? 'waiting' : 'good' }
}
