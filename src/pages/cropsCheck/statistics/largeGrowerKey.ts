import type { LargeGrower } from '@/api/survey/cropsCheckAuditCalls'

/** Returns a grower's `rowKey`. It includes the village's code, because several growers may have the same name. */
export const getGrowerKey = ({ zzdh, code }: LargeGrower) => zzdh && `${code} ${zzdh}`
