import { get, getById, post, put, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { Records } from './villageCalls'

/** A village's news item or policy document in a list. */
export interface VillageNewsRow {
  id: string
  title: string
  /** A summary, rich text. */
  htmlContent?: string | null
  photoList?: string[] | null
  publishTime?: string | null
}

interface VillageNews {
  title?: string
  /** Source. */
  infoComes?: string | null
  publishTime?: string | null
  /** Rich text. */
  content?: string | null
}

/** `publishTypeCode`: a `dictCode` of "村社新闻类型". 0 stands for the first kind, 1 for policies, "" for all kinds. */
type NewsSearch = Page & { villageId: string; publishTypeCode: string | number; keyWord?: string }

export const getVillageNews = get<Records<VillageNewsRow> | null, NewsSearch>(
  '/portal/api/portals/villageNotice/getListByVillageIdAndType',
)
export const getVillageNewsItem = getById<VillageNews | null>(
  '/portal/api/portals/villageNotice/getDetailById/',
)

interface VillageNoticeRow extends VillageNewsRow {
  /** Whether it is published; the list shows only published notices. */
  isUp?: boolean | number | string
  createTime?: string | null
  updateTime?: string | null
}

interface VillageNotice {
  title?: string
  content?: string | null
  createTime?: string | null
  updateTime?: string | null
}

export const getVillageNotices = get<
  Rows<VillageNoticeRow> | null,
  Page & { title: string; villageId: string }
>('/portal/api/villageNotice/getPageListLike')
export const getVillageNotice = getById<VillageNotice | null>(
  '/portal/api/villageNotice/getDetailById/',
)

/** Supply or demand post of a villager. */
export interface VillageSupply {
  id: string
  supplyTitle?: string | null
  content?: string | null
  createTime?: string | null
  /** "0" offers something, "1" needs something. */
  provide?: string | number | null
  /** `SupplyClass` as JSON; may be empty. */
  suppliesStr?: string | null
  /** Contact: name and telephone. */
  publisher?: string | null
  contact?: string | null
  cover?: string | null
  villageId?: string
}

/** An entry of "供需分类" with its parent entry. */
export interface SupplyClass {
  firstLabel: string
  secondLabel: string
  firstCode: string
  secondCode: string
}

/** `suppliesStr`: code of the deepest class chosen. `title` and the fields after it filter the user's own posts. */
type SupplySearch = Page & {
  villageId: string
  provide: string | number
  suppliesStr?: string
  supplyTitle?: string
  title?: string
  createTime?: string
  userId?: string
}

type SupplyDraft = Omit<VillageSupply, 'id' | 'createTime'>

const suppliesPath = '/portal/api/portals/villageSupplies'
export const getVillageSupplies = get<Records<VillageSupply>, SupplySearch>(
  `${suppliesPath}/getByVillageIdAndType`,
)
export const getVillageSupply = getById<VillageSupply | null>(`${suppliesPath}/`)
export const createVillageSupply = post<null, SupplyDraft>(suppliesPath)
export const updateVillageSupply = put<null, SupplyDraft & { id: string }>(suppliesPath)
export const deleteVillageSupply = removeById(`${suppliesPath}/`)

export interface InvestmentRow {
  id: string
  title: string
  /** A summary, plain text. */
  htmlContent?: string | null
  cover?: string | null
  /** External page with more information. */
  urlLink?: string | null
}

interface Investment {
  title?: string
  phone?: string | null
  publishTime?: string | null
  /** Rich text. */
  content?: string | null
  urlLink?: string | null
  abstractContent?: string | null
  cover?: string | null
  /** Region code of the village. */
  code?: string
}

export const getVillageInvestments = get<
  Partial<Records<InvestmentRow>> & Partial<Rows<InvestmentRow>>,
  Page & { villageId: string }
>('/portal/api/portals/villageInvestment/getPageList')
export const getVillageInvestment = getById<Investment | null>(
  '/portal/api/portals/villageInvestment/',
)
export const createVillageInvestment = post<null, Investment & { code: string }>(
  '/portal/api/villageInvestment',
)
export const updateVillageInvestment = put<null, Investment & { id: string }>(
  '/portal/api/villageInvestment',
)
