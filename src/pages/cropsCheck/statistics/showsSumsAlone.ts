import type { CheckFigures } from '@/api/survey/cropsCheckAuditCalls'

/** Whether the user may only see a region's sums. Its flag has more values than one; a text, too, may say none. */
export const showsSumsAlone = ({ checkPermission: flag }: Partial<CheckFigures> = {}) =>
  !!flag && !['0', 'false'].includes(String(flag))
