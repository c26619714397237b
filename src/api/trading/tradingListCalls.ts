import { get } from '../client/call'
import type { Code, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { type LoginId, withLoginId } from '../client/whoAsks'

/** A row in any list of property-rights projects; each list fills only some of the fields. */
export interface TradingRow {
  id: string
  /** Number of the project. */
  xmid: string
  /** Name of the project. */
  xmmc: string
  /** Id of the project's bidding. */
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
  /** Listing state; 2, 3 and 6: deal made. */
  xzzt?: Code
  /** Listing price; unit: `tdjydwText`. "面议" in either: negotiable. */
  gpdj?: Code
  tdjydwText?: string
  /** Image URLs joined by ",". */
  bXmtp?: string
  /** Number of viewers. */
  wgrs?: number
  /** Number of registered bidders. */
  bmrnums?: number
}

export interface BiddingRow extends TradingRow {
  /** State, a `dictCode` of the dictionary "竞价项目状态". */
  jpzt?: Code
  /** Bid mode, 1 to 4. */
  jpfs?: Code
  /** Start and end of registration. */
  bmkssj?: string
  bmjssj?: string
  /** Start and end of bidding. */
  jpqssjj?: string
  jpjssj?: string
  /** Start, current and final price; unit: `jgdwText`. */
  qsjpjg?: Code
  dqjpjg?: Code
  cjjg?: Code
  jgdwText?: string
}

/** A bidding for which the user registered. */
export interface OwnBiddingRow extends BiddingRow {
  /** Registration id and state (1 to 5). */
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
  /** "0" initial, "1" no deal, "2" and "3" deal made. */
  projectStatus?: Code
  /** Ids of the registration and its application. */
  lrfid?: string
  lrfsqId?: string
  cjjg?: Code
  cjjgdwText?: string
}

interface FollowedRow extends TradingRow {
  /** 1: bidding; otherwise: supply project. */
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
  /** Sort direction and sort key. */
  orderRole?: Code
  orderLx?: Code
  timeOrder?: Code
  /** Filters for published, reviewed and approved projects. */
  fbzt?: Code
  shzt?: Code
  shjg?: Code
}

type UserSearch = Page & { search?: string }

export const getSupplyProjects = get<Rows<TradingRow>, TradingSearch>(
  '/portal/api/mh/tJyglJyxxTdjyq/list',
)
export const getBiddings = get<Rows<BiddingRow>, TradingSearch>('/portal/api/tJyglJpgl/mh/mhList')
/** Supply projects and biddings together, for the home tab. */
export const getHomeTradings = get<Rows<BiddingRow>, Page>('/portal/api/mh/tdjyqAppOrMh/list')

type OwnBiddingSearch = UserSearch & { jpzt?: Code }
const requestOwnBiddings = get<Rows<OwnBiddingRow>, OwnBiddingSearch & LoginId>(
  '/portal/api/tJyglJpgl/mh/mhMyJpList',
)
export const getOwnBiddings = (search: OwnBiddingSearch) => requestOwnBiddings(withLoginId(search))
/** `statusAo`: "0" all, "1" applied for, "2" deal made. */
export const getOwnSupplyProjects = get<Rows<OwnSupplyRow>, UserSearch & { statusAo?: Code }>(
  '/portal/api/mh/tJyglJyxxTdjyq/app/getXmListByUser',
)

/** `collectTypes`: 1 biddings, 2 supply projects. */
type FollowedSearch = UserSearch & { collectTypes: Code }
const requestFollowedProjects = get<Rows<FollowedRow>, FollowedSearch & LoginId>(
  '/portal/api/tUserCollect/list',
)
export const getFollowedProjects = (search: FollowedSearch) =>
  requestFollowedProjects(withLoginId(search))
