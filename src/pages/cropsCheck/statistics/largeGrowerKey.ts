import type { LargeGrower } from '@/api/survey/cropsCheckAuditCalls'

/** Tells growers apart: two villages may each have a 周禾生, and some have no name. */
export const growerKey = ({ zzdh, code }: LargeGrower) => zzdh && `${code} ${zzdh}`
