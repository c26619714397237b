import { get } from '../client/call'
import type { Code, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { type LoginId, withLoginId } from '../client/whoAsks'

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

interface FollowedRow extends TradingRow {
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

export const getSupplyProjects = get<Rows<TradingRow>, TradingSearch>(
  '/portal/api/mh/tJyglJyxxTdjyq/list',
)
export const getBiddings = get<Rows<BiddingRow>, TradingSearch>('/portal/api/tJyglJpgl/mh/mhList')
/** Supply projects and biddings together, for the home tab. */
export const getHomeTradings = get<Rows<BiddingRow>, Page>('/portal/api/mh/tdjyqAppOrMh/list')

type OwnBiddingSearch = UserSearch & { jpzt?: Code }
const ownBiddings = get<Rows<OwnBiddingRow>, OwnBiddingSearch & LoginId>(
  '/portal/api/tJyglJpgl/mh/mhMyJpList',
)
export const getOwnBiddings = (search: OwnBiddingSearch) => ownBiddings(withLoginId(search))
/** `statusAo`: "0" all, "1" applied for, "2" dealt. */
export const getOwnSupplyProjects = get<Rows<OwnSupplyRow>, UserSearch & { statusAo?: Code }>(
  '/portal/api/mh/tJyglJyxxTdjyq/app/getXmListByUser',
)

/** `collectTypes`: 1 biddings, 2 supply projects. */
type FollowedSearch = UserSearch & { collectTypes: Code }
const followed = get<Rows<FollowedRow>, FollowedSearch & LoginId>('/portal/api/tUserCollect/list')
export const getFollowedProjects = (search: FollowedSearch) => followed(withLoginId(search))
