import { call, get, getById, post } from '../client/call'
import type { Page, StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { appConfig } from '../client/serverAddresses'
import { fetchWithLogin } from '../client/upload'

/** A planting subsidy for the farmers of a region, who apply for it with a declaration. */
export interface SubsidyProject {
  id: string
  btname: string
  /** Code of the region where farmers can apply. */
  xzqh: string
  /** "0" open for declarations, "1" ended, "2" not started. */
  sjzt?: StringOrNumber | null
  /** Start and end of the declarations. */
  btsbkssj?: string | null
  btsbjjsj?: string | null
  /** Number of declarations. */
  sqCount?: StringOrNumber | null
  /** Whether the user has sent a declaration that wasn't rejected. The string "0" means no. */
  applyFlag?: StringOrNumber | boolean | null
  /** 1: the user selects plots on the map; 0: the user types their number and area. */
  dkglFlag: StringOrNumber
}

/** A plot in the register of the subsidy service, which is separate from the plots of business entities. */
export interface RegisterPlot {
  /** The plot's unique code. */
  dkbm: string
  dkmc: string
  dklx?: string | null
  /** Crop: a label of the dictionary "种植核查类型". */
  zzlx?: string | null
  /** Area in mu. */
  dkmj: StringOrNumber
  xzqh: string
  jyztmc: string
  addr: string
  /** Whether a declaration that wasn't rejected contains the plot. The string "0" means no. */
  isUseFlag?: StringOrNumber | boolean | null
  /** JSON text of a GeoJSON object, WGS-84. */
  geoJson: string
}

/** A plot in a declaration. The server also stores its colours on the map. */
export interface DeclaredPlot extends Omit<RegisterPlot, 'geoJson'> {
  /** Planted area in mu. */
  zzmj: StringOrNumber
  fileList: { url: string }[]
  /** `fileList` URLs, joined by ",". */
  fileUrl: string
  geoJson: unknown
  isChecked: boolean
  typeColor: string
  lineColor: string
  allcheck: boolean
}

export interface Applicant {
  jyztmc: string
  /** Number of the identity card. */
  sfzhm: string
  lxdh: string
  /** Region code of the home. */
  xzqh: string
}

export interface DeclarationDraft extends Applicant {
  /** Id of the subsidy project. */
  xmid: string
  dkList: DeclaredPlot[]
  /** Number of plots and planted area, if the user types them. */
  dkCount: string
  zzArea: string
  /** Remarks. */
  bzxx: string
  /** URL of the signature. */
  brclUrl: string
}

export interface ReviewStep {
  lcName: string
  czTime?: string | null
  /** Set once the step has been reached. */
  state?: StringOrNumber | boolean | null
  /** Step number from 1. */
  type: StringOrNumber
  /** Set if the step was passed, not rejected, despite the field's name. */
  isReject?: StringOrNumber | boolean | null
}

export interface DeclarationRow {
  id: string
  jyztmc?: string | null
  lxdh?: string | null
  zzArea?: StringOrNumber | null
  /** A code of the dictionary "种植补贴项目审批状态"; "10" is paid. */
  spzt?: StringOrNumber | null
  /** Date of submission. */
  tjrq?: string | null
  /** Expected or paid amount. */
  btffje?: StringOrNumber | null
}

type StoredPlot = Pick<DeclaredPlot, 'dkbm' | 'dklx' | 'zzlx' | 'dkmj' | 'zzmj'> & {
  fileUrl?: string | null
}

export interface Declaration extends Omit<DeclarationRow, keyof Applicant>, Applicant {
  dkCount?: StringOrNumber | null
  /** Summary of the declared plots. */
  dkzzmjText?: string | null
  bzxx?: string | null
  dkList?: StoredPlot[] | null
  bmxxZtLcVoList?: ReviewStep[] | null
}

interface PaidSubsidy {
  id: string
  xmName?: string | null
  btffje?: StringOrNumber | null
  btffsj?: string | null
}

export interface SubsidyNewsRow {
  id: string
  title: string
  source?: string | null
  /** Number of views. */
  viewNum?: StringOrNumber | null
  cover?: string | null
  createTime?: string | null
}

export interface SubsidyNews extends SubsidyNewsRow {
  publishTime?: string | null
  /** Article HTML as a JSON string. */
  content?: string | null
  /** URLs of attachments, joined by ",". */
  fjUrl?: string | null
}

type Figures<Field extends string> = Partial<Record<Field, StringOrNumber | null>>
export type PersonalFigures = Figures<
  'approvedProjectCount' | 'pendingProjectCount' | 'appliedSubsidyAmount'
>
export type RegionalFigures = Figures<
  | 'totalSubsidyAmount'
  | 'approvedHouseholdsCount'
  | 'averageSubsidyPerHousehold'
  | 'totalSubsidyProjects'
  | 'ongoingSubsidyProjects'
>

export interface SubsidyProjectQuery extends Page {
  btname: string
  xzqh: string
  sjzt: string
}

export const getSubsidyProjects = get<Rows<SubsidyProject>, SubsidyProjectQuery & { sfzs: 1 }>(
  '/zzbt/api/tZzbtBtxm/list',
)
/** Returns the subsidy projects for which the user has sent a declaration. */
export const getDeclaredSubsidyProjects = get<
  Rows<SubsidyProject>,
  SubsidyProjectQuery & { userId: string }
>('/zzbt/api/tZzbtBtxm/mybtList')
export const getAllSubsidyProjects = get<SubsidyProject[] | null>('/zzbt/api/tZzbtBtxm', {
  errorPresenter: 'page',
})

export const getDeclarations = get<
  Rows<DeclarationRow>,
  Page & { xmid: string; createUser?: string }
>('/zzbt/api/tZzbtBtxmBmxx/list')
export const getDeclaration = getById<Declaration | null>('/zzbt/api/tZzbtBtxmBmxx/')
export const sendDeclaration = post<unknown, DeclarationDraft>('/zzbt/api/tZzbtBtxmBmxx')
export const getPaidSubsidies = get<
  Rows<PaidSubsidy>,
  Page & Pick<Applicant, 'jyztmc' | 'sfzhm'> & { year: string; spzt: '10' }
>('/zzbt/api/tZzbtBtxmBmxx/bmxxByJyztmcAndSfzhm/list')

/** Fetches the printable form of a declaration. Only its owner may read it. */
export const fetchDeclarationForm = (id: string) =>
  fetchWithLogin(
    `${appConfig.baseUrl.dev}/zzbt/api/tZzbtBtxmBmxx/getForm/${encodeURIComponent(id)}`,
    '种植补贴申报表.pdf',
  )

/** `xzqh`: region code of the project. */
export const getRegisterPlots = get<
  RegisterPlot[] | null,
  Omit<Applicant, 'lxdh'> & { hasUseFlag?: 1 }
>('/zzbt/api/dkgl/getDkByYjztmcAndShzdm', { errorPresenter: 'page' })

/** Applicant data from a business entity. Any field may be missing, null or a number. */
export type ApplicantEntity = Partial<Record<keyof Applicant, StringOrNumber | null>>

/** Loads the data of the user's own entity to prefill a declaration. */
export const getApplicantEntity = (id: string) =>
  call<ApplicantEntity | null>(
    `/portal/api/mh/tJyglJyzt/${encodeURIComponent(id)}?isDark=1`,
    {},
    'get',
  )

export const getPersonalSubsidyFigures = get<PersonalFigures | null, { year: string }>(
  '/zzbt/api/tZzbtStatistic/personal',
)
export const getRegionalSubsidyFigures = get<
  RegionalFigures | null,
  { year: string; xzqh: string }
>('/zzbt/api/tZzbtStatistic/region')

export const getSubsidyNews = get<
  Rows<SubsidyNewsRow>,
  Page & { title: string; code: string; isShow: true; type: string }
>('/zzbt/api/zzbtCollegeNews/list')
export const getSubsidyArticle = getById<SubsidyNews | null>('/zzbt/api/zzbtCollegeNews/')
