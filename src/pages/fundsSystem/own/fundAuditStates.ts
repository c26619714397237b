import type { AuditStatus } from '@/api/money/fundCalls'

export const auditStates: Record<AuditStatus, string> = {
  Pending: '待审核',
  Approved: '审核通过',
  Rejected: '审核驳回',
}
