import type { Applicant, ApplicantEntity, DeclarationDraft } from '@/api/money/subsidyCalls'
import { shortenRegionCode } from '@/utils/regionCode'

/** Commitment text that the applicant must enter exactly. */
export const commitmentText =
  '本人/本单位承诺，所提交的农业种植补贴申报资料真实无误，种植面积、种植品种等信息均准确反映实际情况，严格遵守相关政策规定，如有不实，愿承担相应法律责任。'

export const createDraft = (xmid: string): DeclarationDraft => ({
  xmid,
  jyztmc: '',
  sfzhm: '',
  lxdh: '',
  xzqh: '',
  dkList: [],
  dkCount: '',
  zzArea: '',
  bzxx: '',
  brclUrl: '',
})

/** Returns the applicant's details from the record of a business entity. */
export const applicantOf = ({ jyztmc, sfzhm, lxdh, xzqh }: ApplicantEntity): Applicant => ({
  jyztmc: String(jyztmc ?? ''),
  sfzhm: String(sfzhm ?? ''),
  lxdh: String(lxdh ?? ''),
  xzqh: String(xzqh ?? ''),
})

/** Whether the home region is in the project's region. */
export const isHomeInRegion = (homeCode: string, regionCode: string) =>
  homeCode.startsWith(shortenRegionCode(regionCode))
