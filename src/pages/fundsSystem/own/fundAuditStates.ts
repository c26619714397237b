/*
 * Maps each audit status to its look. The `Record` type makes a newly added status a type error
 * until it has an entry.
 */
import type { AuditStatus } from '@/api/money/fundCalls'
import { getStateLook, type StateLook } from '@/components/cards/stateLook'

export const fundAuditStates: Record<AuditStatus, StateLook> = {
  Pending: getStateLook('待审核'),
  Approved: getStateLook('审核通过'),
  Rejected: getStateLook('审核驳回'),
}
