import type { LargeGrower } from '@/api/survey/cropsCheckAuditCalls'

/** Returns a key from village and name, as names may repeat; empty without a name. */
export const growerKey = ({ zzdh, code }: LargeGrower) => zzdh && `${code} ${zzdh}`
