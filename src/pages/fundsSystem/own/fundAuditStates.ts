import type { AuditStatus } from '@/api/money/fundCalls'
import { type StateLook, stateLook } from '@/components/cards/stateLook'

export const fundAuditStates: Record<AuditStatus, StateLook> = {
  Pending: stateLook('待审核'),
  Approved: stateLook('审核通过'),
  Rejected: stateLook('审核驳回'),
}
