import type { Detection } from '@/api/farm/traceCalls'
import { getStateLook } from '@/components/cards/stateLook'
import { dayOf } from '@/utils/recordTimes'

/** Page titles for certificates and test reports, keyed by the type in routes and records. */
export const paperKinds = {
  1: { list: '绿色食品认证证书', form: '绿色食品认证' },
  2: { list: '有机产品认证证书', form: '有机产品认证' },
  3: { list: '产地环境检测报告', form: '产地环境检测报告' },
  4: { list: '农残药残检测报告', form: '农残药残检测报告' },
}

/** Certificates have type 1 or 2, test reports 3 or 4. An unexpected value counts as 2 or 4, depending on the page. */
export const toCertificateKind = (zsType: string | undefined) => (Number(zsType) === 1 ? 1 : 2)
export const toReportKind = (zsType: string | undefined) => (Number(zsType) === 3 ? 3 : 4)
export type PaperKind = keyof typeof paperKinds

export const isReport = (kind: PaperKind) => kind > 2

export const auditStates = {
  3: getStateLook('审核通过'),
  1: getStateLook('审核中'),
  2: getStateLook('审核驳回'),
} as const

/** Returns the text lines on a paper's list card. */
export const linesOf = (kind: PaperKind, paper: Detection) =>
  isReport(kind)
    ? [
        `检测机构: ${paper.detectionGroup ?? ''}`,
        `证书编号: ${paper.number ?? ''}`,
        `颁发日期: ${dayOf(paper.approveTime)}`,
      ]
    : [
        `证书编号: ${paper.number ?? ''}`,
        `批准日期: ${dayOf(paper.approveTime)}`,
        `有效期: ${dayOf(paper.validTime)}`,
      ]
