import type { CropCheckFigures } from '@/api/survey/cropsCheckAuditCalls'

/**
 * Whether the user may only see a region's totals. The flag may be a boolean, a number or a string: "0" and "false"
 * mean no.
 */
export const showsOnlyTotals = ({ checkPermission: flag }: Partial<CropCheckFigures> = {}) =>
  !!flag && !['0', 'false'].includes(String(flag))
