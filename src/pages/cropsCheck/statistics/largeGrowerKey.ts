import type { LargeGrower } from '@/api/survey/cropsCheckAuditCalls'

/** Returns a unique key: two villages may each have a 周禾生, and some growers have no name. */
export const growerKey = ({ zzdh, code }: LargeGrower) => zzdh && `${code} ${zzdh}`
