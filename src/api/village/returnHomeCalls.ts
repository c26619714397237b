import { get, post } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { VillageResource } from './villageResourceCalls'

/** What returning workers start at home, and the products, assets and people that may help them. */

/**
 * A project as it is handed in. Fields that end in `State` or `Label` repeat in words what stands in
 * another one.
 */
export interface ReturnHomeProject {
  username: string
  sex: string
  birthday: string
  phone: string
  job?: string
  education?: string
  /** Special identity, such as a veteran's. */
  speJob?: string
  /** Number of the identity card, the photos of its front and its back, and of the person. */
  identification?: string
  front?: string
  opposite?: string
  idCardState?: string
  personal_photo?: string
  personPhotoState?: string
  /** Kind of project: one or two `dictCode`s of "返乡创业项目类型" joined by ",", and their labels by "/". */
  project_name: string
  project_name_label: string
  /** 10,000 yuan. */
  amount: string
  start_time: string
  /** Years. */
  operationDuration?: string
  /** "0" a first start, "1" a business that grows; that one has a licence with its code. */
  nature: string
  natureLabel: string
  shxydm?: string
  businessLicense?: string
  businessLicenseState?: string
  projectIntroduce: string
  projectIntroduceState?: string
  /** What the project needs, in words. */
  resources?: string
  resourcesState?: string
  /** Region code, address and its position, GCJ-02. */
  xzqh: string
  xzqhState?: string
  address?: string
  jd?: string
  wd?: string
  /** JSON texts of the rows of chosen products, assets and people. */
  agriculturalProducts?: string
  resourceAsset?: string
  humanResources?: string
}

export const addReturnHomeProject = post<unknown, ReturnHomeProject & { auditStatus: 0 }>(
  '/portal/api/villageVillagerProject',
)

export interface OfferedProduct {
  id: string
  /** Name, and its class in words. */
  mc: string
  cpfl?: string | null
  /** The entity that sells it. */
  jyztmc?: string | null
}

/** `type` is a class of either level, `code` a region, `xsfs` how it is sold, in words. */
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

/** Somebody who looks for work at home. */
export interface OfferedHelper {
  id: string
  name: string
  /** "临时工" or "合同工". */
  expectedJobNature?: string | null
  /** A kind of project and the one below it, `dictCode`s of "返乡创业项目类型" joined by ",". */
  expectedJobIndustry?: string | number | null
}

/** `expectedJobIndustry` is the second level's code alone. */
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

/** `code` is the first level of the kind of project. */
export const getRecommendedProducts = get<
  OfferedProduct[] | null,
  { code: string; regioCode: string }
>('/portal/api/admin/mh/tJyztCp/getRecommendedProduct')

/** `expectedJobIndustry` holds both levels, joined by ",". */
export const getRecommendedHelpers = post<
  Rows<OfferedHelper>,
  Page & { intendedWorkplace: string; expectedJobIndustry: string }
>('/portal/api/villageFamliy/getRecommendedHuman')
