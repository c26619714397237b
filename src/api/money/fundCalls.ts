import { get, post } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { Product } from '../market/entityProductCalls'
import type { EntityRecord } from '../people/businessEntityCalls'
import type { VillageResource } from '../village/villageResourceCalls'

/** Calls for rural funding: funds on offer, declarations of need, and the server's matches between them. */

/** "Release": a fund on offer. "Apply": a declaration that a fund is needed. */
export type FundKind = 'Release' | 'Apply'

/** Basis of a declaration: 1 asset resources, 2 products. */
type AssetKind = 1 | 2

/** Fields of funds and declarations. Numbers are sent as strings, as typed. */
export interface FundTerms {
  /** Region code; the forms leave it empty. */
  xzqh: string
  /** Amount in yuan. */
  totalAmount: string
  /** `dictCode`s of "金融资金来源" and of "金融资金投向", joined by ",". */
  sourceOfFunds: string
  investmentDirection: string
  /** One `dictCode` of "金融资金投入方式", and one of "金融资金回报方式". */
  investmentMethod: string
  returnMethod: string
  /** Period of use in days. */
  useDuration: string
  /** Expected return in percent. */
  returnPercentage: string
  fundDescription: string
  contactPerson: string
  contactNumber: string
  contactAddress: string
  emailAddress: string
  wechatId: string
  requiredMaterials: string
  /** Stored names of documents, joined by ",". */
  attachments: string
}

export interface NewFund extends FundTerms {
  operationType: 'Release'
  fundName: string
}

/** Description of a project: overview, operation, finances, risks and goals. */
export interface ProjectTexts {
  introduction: string
  operationMode: string
  financialPlanning: string
  riskManagement: string
  developmentSupport: string
}

export interface NewDeclaration extends FundTerms, ProjectTexts {
  operationType: 'Apply'
  applyType: AssetKind
  /** Ids of resources or of products, joined by ",". */
  resourcesIds: string
  proIds: string
}

export type AuditStatus = 'Pending' | 'Approved' | 'Rejected'

type Stored<Fields> = { [Field in keyof Fields]?: string | number | null }

/** A fund or declaration from the server, with numbers as numbers, and labels for codes. */
export interface FundRecord extends Stored<Omit<NewFund, 'operationType'>>, Stored<ProjectTexts> {
  id: string
  operationType: FundKind
  applyType?: AssetKind | null
  applyTypeText?: string | null
  auditStatus?: AuditStatus | null
  sourceOfFundsText?: string | null
  investmentDirectionText?: string | null
  investmentMethodText?: string | null
  returnMethodText?: string | null
  /** Id of the user who saved the record, and name of that user's business entity. */
  updateUser?: string | null
  jyztmc?: string | null
}

/** A fund and a declaration that match. */
export interface FundMatch {
  fundId: string
  applyId: string
  fundInfo?: FundRecord | null
  applyInfo?: FundRecord | null
  /** Match in percent. */
  matchSize?: number | string | null
  /** Whether the match is marked as selected. */
  check?: boolean | null
}

export const publishFund = post<unknown, NewFund>('/portal/api/tFundSocialInfo/releaseCreate')
export const declareFundNeed = post<unknown, NewDeclaration>(
  '/portal/api/tFundSocialInfo/applyCreate',
)

/** The user's funds or declarations. */
export const getOwnFunds = get<
  Rows<FundRecord>,
  Page & { search: string; auditStatus: string; operationType: FundKind; applyType: '' }
>('/portal/api/tFundSocialInfo/mh/list')
export const getFund = get<FundRecord | null, { id: string }>(
  '/portal/api/tFundSocialInfo/mh/getFundInfoFromMh',
)

/** Returns the matches of one fund or of one declaration. */
export const getFundMatches = get<Rows<FundMatch>, Page & { fundId?: string; applyId?: string }>(
  '/portal/api/fundApplyMatch/mh/pageMatchByPush',
)

export type FundResource = Pick<
  VillageResource,
  'id' | 'jypz' | 'twolx' | 'resourseName' | 'qszt' | 'zt' | 'fddbr' | 'fddbrLxdh'
>
/** `pz` is a label here, not a code. */
export type FundProduct = Pick<
  Product,
  'id' | 'mc' | 'surplusProduction' | 'cpjg' | 'cldw' | 'xsfs' | 'pz'
>

/** Search for records that an entity may use in a declaration. Resources must be approved and published. */
type DeclarableSearch = Page & { businessId: string; orderLx: 3; orderRole: 2; shzt: 1; fbzt: 1 }
export const getDeclarableResources = get<Rows<FundResource>, DeclarableSearch>(
  '/portal/api/tVillageResourse/mhPageList2',
)
export const getDeclarableProducts = get<Rows<FundProduct>, DeclarableSearch>(
  '/portal/api/portals/tJyztCp/list',
)

/** `check`: whether the row is marked as selected. */
type Selectable<Row> = Row & { check?: boolean | null }

/** `id`: id of the declaration that contains the resources or products. */
export const getDeclaredResources = get<Selectable<FundResource>[] | null, Page & { id: string }>(
  '/portal/api/tFundSocialInfo/getFundApplyProList',
)
export const getDeclaredProducts = get<
  { records: Selectable<FundProduct>[]; total: number },
  Page & { id: string }
>('/portal/api/portals/tJyztCp/getCpListById')

/** `yhid`: id of the user whose business entity is returned. */
export const getEntityOfUser = get<Partial<EntityRecord> | null, { yhid: string }>(
  '/portal/api/mh/tJyglJyzt/getJyztDetail',
)
