import { call, del, post } from '../client/call'
import { getOwnUserId } from '../client/callsWithLogin'
import type { StringOrNumber } from '../client/recordTypes'
import { withQuery } from '../client/transport'
import type { Notice } from './noticeCalls'
import type { TradingRow } from './tradingListCalls'

/** A property-rights project with all details of its page. */
export interface TradingProject extends TradingRow {
  /** 1 land, 2 forest, 3 house and homestead, 4 collective assets, 8 rural procurement. */
  jtcqlx?: StringOrNumber
  /** 1 if the user has registered for this supply project. */
  isbm?: StringOrNumber
  /** 1 followed by the user, 2 not followed. */
  issc?: StringOrNumber
  /** Id of the transferor's listing. */
  lcfid?: string
  /** Outline with latitude first, such as "28.1:112.9;28.2:113.0"; several rings are joined by ",". */
  jzd?: string
  /** Position of the project, WGS-84. */
  jd?: StringOrNumber
  wd?: StringOrNumber
  /** Detailed address. */
  xxdz?: string
  /** Video URL. */
  bXmsp?: string
  views?: StringOrNumber
  /** Time of publication. */
  fbsj?: string
  /** Further details; they depend on `jtcqlx`. Their field names are in `projectFacts.ts` and `placeFacts.ts`. */
  [fact: string]: StringOrNumber | undefined
}

const addUserIdQuery = (path: string) => withQuery(path, { loginUserid: getOwnUserId() })

export const getTradingProject = (id: string) =>
  call<TradingProject | null>(
    addUserIdQuery(`/portal/api/mh/tJyglJyxxTdjyq/details/${encodeURIComponent(id)}`),
    {},
    'get',
  )

/** A plot of the project, or another surveyed shape, such as a road. */
export interface ProjectPlot {
  name: string
  /** JSON text of one geometry, WGS-84. */
  geoJson: string
}

export const getProjectPlots = (xmid: string) =>
  call<ProjectPlot[] | null>('/portal/api/tGemoCqjy/getByXmid', { xmid }, 'get')

interface NoticeSearch {
  /** Id of the bidding, or of the project if there is none. */
  jpid: string
  /** 1 for a bidding, 2 for a supply project. */
  lx: StringOrNumber
  /** 1 trading notice, 2 deal notice. */
  gglx: StringOrNumber
  /** 1 published; sent only with `isFbzt`. */
  fbzt?: StringOrNumber
  isFbzt?: boolean
}

export const getProjectNotice = ({ jpid, lx, gglx, fbzt, isFbzt }: NoticeSearch) =>
  call<Notice | null>(
    '/portal/api/tJyglGgxx/getGgxxByJpid',
    { jpid, lx, gglx, ...(isFbzt && { fbzt }) },
    'get',
  )

export interface Deal {
  /** Term of the transfer. */
  lzqx?: string
  /** Transferee: name, ID number, address. */
  lrfmc?: string
  sfzhm?: string
  lrfdz?: string
}

export const getProjectDeals = (xmid: string) =>
  call<Deal[] | null>('/portal/api/mh/tJyglJygl/getInfoByCondition', { xmid }, 'get')

/** Registers the user for a supply project. `data` in the reply is a message for the user. */
export const registerForSupply = post<string | null, { lcfId: string; xmId: string }>(
  '/portal/api/mh/tJyglJyzt/baoming',
  { queryKeys: ['lcfId', 'xmId'] },
)

/** `uuid`: a bidding's id, or a supply project's number. */
type FollowTarget = { userId: string; uuid: string }
/** `collectTypes`: 1 biddings, 2 supply projects. */
export const followProject = post<unknown, FollowTarget & { collectTypes: StringOrNumber }>(
  '/portal/api/tUserCollect',
)
export const unfollowProject = del<unknown, FollowTarget>('/portal/api/tUserCollect/removeCollect')
