import { get, getByPost, post } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { VillageResource } from './villageResourceCalls'

/** Projects of returning workers, and the products, assets and helpers offered to them. */

/** A project as submitted. A field ending in `State` is "已上传" or similar if the fields above it are filled in. */
export interface ReturnHomeProject {
  username: string
  sex: string
  birthday: string
  phone: string
  job?: string
  education?: string
  /** Special status of the person, such as veteran. */
  speJob?: string
  /** Identity card number, photos of the card's front and back, photo of the person. */
  identification?: string
  front?: string
  opposite?: string
  idCardState?: string
  personal_photo?: string
  personPhotoState?: string
  /** Kind of project: one or two `dictCode`s of "返乡创业项目类型" joined by ",", and their labels by "/". */
  project_name: string
  project_name_label: string
  /** In units of 10,000 yuan. */
  amount: string
  start_time: string
  /** Duration in years. */
  operationDuration?: string
  /** "0" new business; "1" expansion of an existing business, with its social credit code and licence. */
  nature: string
  natureLabel: string
  shxydm?: string
  businessLicense?: string
  businessLicenseState?: string
  projectIntroduce: string
  projectIntroduceState?: string
  /** Resources that the project needs, as text. */
  resources?: string
  resourcesState?: string
  /** Region code, address and its position, GCJ-02. */
  xzqh: string
  xzqhState?: string
  address?: string
  jd?: string
  wd?: string
  /** Chosen products, assets and helpers, each as a JSON array of rows. */
  agriculturalProducts?: string
  resourceAsset?: string
  humanResources?: string
}

export const addReturnHomeProject = post<unknown, ReturnHomeProject & { auditStatus: 0 }>(
  '/portal/api/villageVillagerProject',
)

export interface OfferedProduct {
  id: string
  /** Name, and class as text. */
  mc: string
  cpfl?: string | null
  /** Name of the business entity that sells it. */
  jyztmc?: string | null
}

/** `type`: class code of either level; `code`: region code; `xsfs`: sales method as text. */
export const getOfferedProducts = get<
  Rows<OfferedProduct>,
  Page & { mc: string; type: string; code: string; xsfs: string }
>('/portal/api/admin/mh/tJyztCp/cpList')

export type OfferedAsset = Pick<VillageResource, 'id' | 'resourseName' | 'jypz' | 'twolx'>

type AssetSearch = Record<'jypz' | 'xzqh', string> &
  Partial<Record<'twolx' | 'zt' | 'qszt' | 'search', string>>

export const getOfferedAssets = get<Rows<OfferedAsset>, Page & AssetSearch>(
  '/portal/api/tVillageResourse/mhPageList',
)

/** A person who looks for work in the home region. */
export interface OfferedHelper {
  id: string
  name: string
  /** "临时工" or "合同工". */
  expectedJobNature?: string | null
  /** Project kind: first-level and second-level `dictCode` of "返乡创业项目类型", joined by ",". */
  expectedJobIndustry?: string | number | null
}

/** `expectedJobIndustry`: second-level code only. */
export const getOfferedHelpers = get<
  Rows<OfferedHelper>,
  Page & {
    hasExpectedJobIndustry: 1
    intendedWorkplace: string
    expectedJobIndustry: string
    expectedJobNature: string
    sex: string
  }
>('/portal/api/villageFamliy/getPageListLike')

/** `code`: first-level code of the project kind. */
export const getRecommendedProducts = get<
  OfferedProduct[] | null,
  { code: string; regioCode: string }
>('/portal/api/admin/mh/tJyztCp/getRecommendedProduct')

/** `expectedJobIndustry`: codes of both levels, joined by ",". */
export const getRecommendedHelpers = getByPost<
  Rows<OfferedHelper>,
  Page & { intendedWorkplace: string; expectedJobIndustry: string }
>('/portal/api/villageFamliy/getRecommendedHuman')
