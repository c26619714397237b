import { get } from '../client/call'
import { type LoginId, withLoginId } from '../client/callsWithLogin'
import type { Page, StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'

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
  twolx?: StringOrNumber
  /** Second-level variety. */
  twolxText?: string
  /** Area. */
  zmj?: StringOrNumber
  zmjUnitText?: string
  /** Transfer mode: 1 bidding, 2 and 3 listing, 5 procurement. */
  lzjyfs?: StringOrNumber
  jyfs?: StringOrNumber
  jyfsText?: string
  /** Procurement mode. */
  cgfs?: StringOrNumber
  /** Listing state; 2, 3 and 6: deal made. */
  xzzt?: StringOrNumber
  /** Listing price; unit: `tdjydwText`. "面议" in either: negotiable. */
  gpdj?: StringOrNumber
  tdjydwText?: string
  /** Image URLs joined by ",". */
  bXmtp?: string
  /** View count. */
  wgrs?: number
  /** Number of registered bidders. */
  bmrnums?: number
}

export interface BiddingRow extends TradingRow {
  /** State, a `dictCode` of the dictionary "竞价项目状态". */
  jpzt?: StringOrNumber
  /** Bid mode, 1 to 4. */
  jpfs?: StringOrNumber
  /** Start and end of registration. */
  bmkssj?: string
  bmjssj?: string
  /** Start and end of bidding. */
  jpqssjj?: string
  jpjssj?: string
  /** Start, current and final price; unit: `jgdwText`. */
  qsjpjg?: StringOrNumber
  dqjpjg?: StringOrNumber
  cjjg?: StringOrNumber
  jgdwText?: string
}

/** A bidding for which the user registered. */
export interface OwnBiddingRow extends BiddingRow {
  /** Registration id and state (1 to 5). */
  bmid?: string
  bmrJpzt?: StringOrNumber
  /** Payment vouchers: registration fee, attestation fee, deposit. */
  bmfpz?: string
  jzfpz?: string
  bzjpz?: string
  /** "1" once the winner signed the deal confirmation. */
  isCjqrs?: StringOrNumber
  /** User id of the winner. */
  cjUserid?: string
}

/** A supply project ("供应项目": a listing, not a bidding) for which the user registered. */
export interface OwnSupplyRow extends TradingRow {
  /** The project's id. */
  tdjyqId: string
  /** "0" initial, "1" no deal, "2" and "3" deal made. */
  projectStatus?: StringOrNumber
  /** Ids of the registration and its application. */
  lrfid?: string
  lrfsqId?: string
  cjjg?: StringOrNumber
  cjjgdwText?: string
}

interface FollowedRow extends TradingRow {
  /** 1: bidding; otherwise: supply project. */
  scType: StringOrNumber
}

export interface TradingSearch extends Page {
  search?: string
  xzqh?: string
  /** Id of the chosen region. */
  location?: string
  jypz?: string
  twolx?: string
  jpzt?: StringOrNumber
  xzzt?: StringOrNumber
  lzjyfs?: StringOrNumber
  /** Sort direction and sort key. */
  orderRole?: StringOrNumber
  orderLx?: StringOrNumber
  timeOrder?: StringOrNumber
  /** Filters by state: published, reviewed, approved. */
  fbzt?: StringOrNumber
  shzt?: StringOrNumber
  shjg?: StringOrNumber
}

type UserSearch = Page & { search?: string }

export const getSupplyProjects = get<Rows<TradingRow>, TradingSearch>(
  '/portal/api/mh/tJyglJyxxTdjyq/list',
)
export const getBiddings = get<Rows<BiddingRow>, TradingSearch>('/portal/api/tJyglJpgl/mh/mhList')
/** Returns projects of every transfer mode, for the list of latest posts. */
export const getHomeTradings = get<Rows<BiddingRow>, Page>('/portal/api/mh/tdjyqAppOrMh/list')

type OwnBiddingSearch = UserSearch & { jpzt?: StringOrNumber }
const requestOwnBiddings = get<Rows<OwnBiddingRow>, OwnBiddingSearch & LoginId>(
  '/portal/api/tJyglJpgl/mh/mhMyJpList',
)
export const getOwnBiddings = (search: OwnBiddingSearch) => requestOwnBiddings(withLoginId(search))
/** `statusAo`: "0" all, "1" applied for, "2" deal made. */
export const getOwnSupplyProjects = get<
  Rows<OwnSupplyRow>,
  UserSearch & { statusAo?: StringOrNumber }
>('/portal/api/mh/tJyglJyxxTdjyq/app/getXmListByUser')

/** `collectTypes`: 1 biddings, 2 supply projects. */
type FollowedSearch = UserSearch & { collectTypes: StringOrNumber }
const requestFollowedProjects = get<Rows<FollowedRow>, FollowedSearch & LoginId>(
  '/portal/api/tUserCollect/list',
)
export const getFollowedProjects = (search: FollowedSearch) =>
  requestFollowedProjects(withLoginId(search))
