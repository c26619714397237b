import { get, post } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { Product } from '../market/entityProductCalls'
import type { EntityRecord } from '../people/businessEntityCalls'
import type { VillageResource } from '../village/villageResourceCalls'

/** Money for the countryside: who offers it, who needs it, and whom the server brings together. */

/** "Release": a fund that somebody offers. "Apply": a declaration that somebody needs one. */
export type FundKind = 'Release' | 'Apply'

/** What a declaration is made for: 1 asset resources, 2 products. */
type AssetKind = 1 | 2

/** What both kinds hold. Numbers travel to the server as the text that was typed. */
export interface FundTerms {
  /** Region code; the forms leave it empty. */
  xzqh: string
  /** Yuan. */
  totalAmount: string
  /** `dictCode`s of "金融资金来源" and of "金融资金投向", joined by ",". */
  sourceOfFunds: string
  investmentDirection: string
  /** One `dictCode` of "金融资金投入方式", and one of "金融资金回报方式". */
  investmentMethod: string
  returnMethod: string
  /** Days. */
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

/** What a project says of itself: overview, way of working, finances, risks, goals. */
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
  /** Ids joined by ",": of resources or of products. */
  resourcesIds: string
  proIds: string
}

export type AuditStatus = 'Pending' | 'Approved' | 'Rejected'

type Stored<Fields> = { [Field in keyof Fields]?: string | number | null }

/** A fund or a declaration as the server gives it: numbers are numbers there, and codes have their labels. */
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
  /** Who saved it, and the business entity. */
  updateUser?: string | null
  jyztmc?: string | null
}

/** A fund and a declaration that suit each other. */
export interface FundMatch {
  fundId: string
  applyId: string
  fundInfo?: FundRecord | null
  applyInfo?: FundRecord | null
  /** Percent. */
  matchSize?: number | string | null
  /** It shows as marked. */
  check?: boolean | null
}

export const publishFund = post<unknown, NewFund>('/portal/api/tFundSocialInfo/releaseCreate')
export const declareFundNeed = post<unknown, NewDeclaration>(
  '/portal/api/tFundSocialInfo/applyCreate',
)

/** The user's own. */
export const getOwnFunds = get<
  Rows<FundRecord>,
  Page & { search: string; auditStatus: string; operationType: FundKind; applyType: '' }
>('/portal/api/tFundSocialInfo/mh/list')
export const getFund = get<FundRecord | null, { id: string }>(
  '/portal/api/tFundSocialInfo/mh/getFundInfoFromMh',
)

/** By one side of the pair: the other sides that suit it. */
export const getFundMatches = get<Rows<FundMatch>, Page & { fundId?: string; applyId?: string }>(
  '/portal/api/fundApplyMatch/mh/pageMatchByPush',
)

export type FundResource = Pick<
  VillageResource,
  'id' | 'jypz' | 'twolx' | 'resourseName' | 'qszt' | 'zt' | 'fddbr' | 'fddbrLxdh'
>
/** Way of sale and class come in words. */
export type FundProduct = Pick<
  Product,
  'id' | 'mc' | 'surplusProduction' | 'cpjg' | 'cldw' | 'xsfs' | 'pz'
>

/** What an entity may declare its needs for: passed and published. */
type OfEntity = Page & { businessId: string; orderLx: 3; orderRole: 2; shzt: 1; fbzt: 1 }
export const getDeclarableResources = get<Rows<FundResource>, OfEntity>(
  '/portal/api/tVillageResourse/mhPageList2',
)
export const getDeclarableProducts = get<Rows<FundProduct>, OfEntity>(
  '/portal/api/portals/tJyztCp/list',
)

/** `check`: it shows as marked. */
type Marked<Row> = Row & { check?: boolean | null }

/** What a declaration, by its `id`, was made for. */
export const getDeclaredResources = get<Marked<FundResource>[] | null, Page & { id: string }>(
  '/portal/api/tFundSocialInfo/getFundApplyProList',
)
export const getDeclaredProducts = get<
  { records: Marked<FundProduct>[]; total: number },
  Page & { id: string }
>('/portal/api/portals/tJyztCp/getCpListById')

/** The business entity of a user, `yhid`. */
export const getEntityOfUser = get<Partial<EntityRecord> | null, { yhid: string }>(
  '/portal/api/mh/tJyglJyzt/getJyztDetail',
)
