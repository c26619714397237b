import type { LargeGrower } from '@/api/survey/cropsCheckAuditCalls'

/** Returns a grower's `rowKey`: name and region code, because growers in two regions may have the same name. */
export const getGrowerKey = ({ zzdh, code }: LargeGrower) => zzdh && `${code} ${zzdh}`
