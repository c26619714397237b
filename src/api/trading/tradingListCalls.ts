import { del, get, getById, post } from '../client/call'
import { appConfig } from '../client/serverAddresses'
import type { Page } from '../client/paging'
import type { Rows } from '../client/request'

/** Codes that arrive as a number from some lists and as text from others. */
type Code = number | string

/** A row of any list of property-rights projects: each list fills a part of it. */
export interface TradingRow {
  id: string
  /** Number of the project. */
  xmid: string
  /** Name of the project. */
  xmmc: string
  /** The bidding held on it. */
  jpid?: string
  /** Region. */
  xzqh?: string
  xzqhText?: string
  /** County. */
  xian?: string
  /** Variety, an `id` of the dictionary "品种". */
  jypz?: string
  jypzText?: string
  twolx?: Code
  /** Second-level variety. */
  twolxText?: string
  /** Area. */
  zmj?: Code
  zmjUnitText?: string
  /** Transfer mode: 1 bidding, 2 and 3 listing, 5 procurement. */
  lzjyfs?: Code
  jyfs?: Code
  jyfsText?: string
  /** Procurement mode. */
  cgfs?: Code
  /** Listing state: 2, 3 and 6 dealt. */
  xzzt?: Code
  /** Listing price, in `tdjydwText`: "面议" is a price by negotiation. */
  gpdj?: Code
  tdjydwText?: string
  /** Picture addresses joined by ",". */
  bXmtp?: string
  /** Onlookers. */
  wgrs?: number
  /** Registered bidders. */
  bmrnums?: number
}

export interface BiddingRow extends TradingRow {
  /** State, a `dictCode` of the dictionary "竞价项目状态". */
  jpzt?: Code
  /** Bid mode, 1 to 4. */
  jpfs?: Code
  /** Registration opens and closes. */
  bmkssj?: string
  bmjssj?: string
  /** Bidding opens and closes. */
  jpqssjj?: string
  jpjssj?: string
  /** Starting, current and final price, in `jgdwText`. */
  qsjpjg?: Code
  dqjpjg?: Code
  cjjg?: Code
  jgdwText?: string
}

/** A bidding for which the user registered. */
export interface OwnBiddingRow extends BiddingRow {
  /** The registration and its state, 1 to 5. */
  bmid?: string
  bmrJpzt?: Code
  /** Payment vouchers: registration fee, attestation fee, deposit. */
  bmfpz?: string
  jzfpz?: string
  bzjpz?: string
  /** "1" once the winner signed the deal confirmation. */
  isCjqrs?: Code
  /** The winner. */
  cjUserid?: string
}

/** A supply project that the user applied for. */
export interface OwnSupplyRow extends TradingRow {
  /** The project's id. */
  tdjyqId: string
  /** "0" initial, "1" not dealt, "2" and "3" dealt. */
  projectStatus?: Code
  /** The user's registration and its application. */
  lrfid?: string
  lrfsqId?: string
  cjjg?: Code
  cjjgdwText?: string
}

export interface FollowedRow extends TradingRow {
  /** 1 a bidding, anything else a supply project. */
  scType: Code
}

export interface TradingSearch extends Page {
  search?: string
  xzqh?: string
  /** Id of the chosen region. */
  location?: string
  jypz?: string
  twolx?: string
  jpzt?: Code
  xzzt?: Code
  lzjyfs?: Code
  /** Direction and key of the order. */
  orderRole?: Code
  orderLx?: Code
  timeOrder?: Code
  /** Published, reviewed and approved only. */
  fbzt?: Code
  shzt?: Code
  shjg?: Code
}

type UserSearch = Page & { search?: string }

const withLogin = <Search extends object>(search: Search) => ({
  ...search,
  loginUserid: appConfig.loginUserId(),
})
type Login = { loginUserid: string }

export const getSupplyProjects = get<Rows<TradingRow>, TradingSearch>(
  '/portal/api/mh/tJyglJyxxTdjyq/list',
)
export const getBiddings = get<Rows<BiddingRow>, TradingSearch>('/portal/api/tJyglJpgl/mh/mhList')
/** Supply projects and biddings together, for the home tab. */
export const getHomeTradings = get<Rows<BiddingRow>, Page>('/portal/api/mh/tdjyqAppOrMh/list')

type OwnBiddingSearch = UserSearch & { jpzt?: Code }
const ownBiddings = get<Rows<OwnBiddingRow>, OwnBiddingSearch & Login>(
  '/portal/api/tJyglJpgl/mh/mhMyJpList',
)
export const getOwnBiddings = (search: OwnBiddingSearch) => ownBiddings(withLogin(search))
/** `statusAo`: "0" all, "1" applied for, "2" dealt. */
export const getOwnSupplyProjects = get<Rows<OwnSupplyRow>, UserSearch & { statusAo?: Code }>(
  '/portal/api/mh/tJyglJyxxTdjyq/app/getXmListByUser',
)

/** `collectTypes`: 1 biddings, 2 supply projects. */
type FollowedSearch = UserSearch & { collectTypes: Code }
const followed = get<Rows<FollowedRow>, FollowedSearch & Login>('/portal/api/tUserCollect/list')
export const getFollowedProjects = (search: FollowedSearch) => followed(withLogin(search))

export interface RegistrationStep {
  name: string
  showTime: string
  /** 0 ahead, 1 current, 2 passed, 3 not passed. */
  zt: Code
}

export interface RegistrationProgress {
  bmid: string
  jpid: string
  /** The project's id and number. */
  tdjyqid: string
  xmid: string
  xzqh: string
  /** Only the steps reached so far. */
  processList: RegistrationStep[]
}

export const getRegistrationProgress = get<RegistrationProgress | null, Login & { jpid: string }>(
  '/portal/api/tJyglJpgl/getAppBmrJpProcess',
)

export interface Banner {
  id: string
  /** Its address. */
  imgname: string
  jumpUrl?: string
}

export const getBanners = get<Rows<Banner>, Page & { type: string; xzqh?: string }>(
  '/portal/api/mh/tImages/showImages',
)

export interface Certificate {
  id: string
  /** The transferred object: name, address, area, and what borders it in the four directions. */
  xmmc: string
  xmdz: string
  zmj: Code
  szd: string
  szn: string
  szx: string
  szb: string
  xzqhText: string
  /** Trading mode as text. */
  jyfs: string
  /** Deal amount. */
  cjje: Code
  /** Contract: number, signing date, period. */
  htbh: string
  htqsrq: string
  htqzrq: string
  /** Transferor: name, address, identification code. */
  zrfqc: string
  zrfdz: string
  zrfsbm: string
  /** Transferee, likewise. */
  srfqc: string
  srfdz: string
  srfsbm: string
  /** Numbers of plots and of households. */
  dkzs: Code
  nhzs: Code
  /** Attested when, by whom, supervised by whom. */
  rq: string
  operationUnit: string
  superviseDepart: string
  /** Remarks. */
  bz: string
}

/** Takes the certificate's number in Base64. */
export const getCertificate = getById<Certificate | null>('/portal/api/mh/tJyglJzs/getJzsId/')

export interface AttachmentKind {
  id: string
  name: string
  /** "1": required. */
  required: Code
}

export interface Attachment {
  id: string
  /** Its kind. */
  fId: string
  /** Name of the kind; a registration's materials bring it as `fLxmc`. */
  flxmc?: string
  fLxmc?: string
  /** The stored name. */
  fileName: string
  fileSize: string
}

export interface AttachmentDraft extends Omit<Attachment, 'id' | 'fLxmc'> {
  /** "2": materials of a registration. */
  jdid: string
  xmid: string
  /** The registration. */
  glid: string
  /** Variety of the project. */
  ywId: string
  uploadUserid: string
  uploadUser: string
}

export interface RegistrationMaterials {
  projectStatus: string
  infoSign: string
  /** Contracts. */
  htFileList: { fileName: string }[]
  /** What the registrant handed in. */
  lrfsqFileList: Attachment[]
}

/** `ywCode`: first character of the project's number. */
export const getAttachmentKinds = get<
  AttachmentKind[] | null,
  { ywCode: string; code: Code; zt: Code }
>('/portal/api/proAttachmentConfig/getFjList')
export const getAttachments = get<Rows<Attachment>, { jdid: string; xmid: string; glid: string }>(
  '/portal/api/proAttachmentFile/list',
)
export const addAttachment = post<unknown, AttachmentDraft>('/portal/api/proAttachmentFile')
export const deleteAttachment = del<unknown, { id: string }>(
  '/portal/api/proAttachmentFile/deleteById',
  ['id'],
)
export const getRegistrationMaterials = get<RegistrationMaterials | null, { lrfsqId: string }>(
  '/portal/api/mh/tJyglJygl/app/getJyglFjByLrf',
)

/** Regions under the capital letter that their names begin with. */
export interface RegionGroup {
  initial: string
  list: { id?: string; name: string; code: string }[]
}

export const getRegionGroups = get<RegionGroup[] | null>('/portal/api/mh/commonDict/selectXZQHS')
/** The regions that the trading lists filter by. */
export const getTradingRegionGroups = get<RegionGroup[] | null>(
  '/portal/api/mh/commonDict/selectCqXzqhList',
)
export const getServiceSites = get<unknown, object>('/portal/api/mh/tServicesSites/mh/mhlist')
