import { get, getById } from '../client/call'
import type { Page, StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { PublicationSearch } from '../platform/newsCalls'

export interface NoticeRow {
  id: string
  /** Title. */
  ggmc: string
  /** Time of publication. */
  fbsj: string
  /** Cover image; empty if none. */
  fmimg: string
  /** Subject: 1 "项目挂牌", 2 "项目招商", 3 "备案登记", 4 "招采公告". */
  lx: StringOrNumber
  jypzText: string
  twolxText: string
  xzqhText: string
  /** The project that the notice is about: its id, the id of its bidding, and its number. */
  tdjyqId?: string
  jpid?: string
  xmid?: string
}

export const getNotices = get<
  Rows<NoticeRow>,
  PublicationSearch & {
    gglx?: StringOrNumber
    twolx?: string
    lx?: StringOrNumber
    fbzt?: StringOrNumber
  }
>('/portal/api/tJyglGgxx/app/appList')
/** Finds the notice of a project; `glid` is the project's id. */
export const findNoticeId = get<
  Rows<{ id: string }> | null,
  Page & { gglx: StringOrNumber; lx: StringOrNumber; glid: string }
>('/portal/api/tJyglGgxx/list')

/** A notice of the trading centre with all its details. */
export interface Notice extends NoticeRow {
  /** 1 trading notice, 2 deal notice. */
  gglx: StringOrNumber
  /** Title; if empty, use `ggmc`. */
  bt?: string
  /** Rich text. */
  nr?: string
  /** Stored names of its attachments, joined by ",". */
  fileName?: string
  /** Publisher and publication time. */
  fbr?: string
  releasetime?: string
  /** View count. */
  llcs?: StringOrNumber
  /** The project's name and transfer mode. */
  xmmc?: string
  lzjyfs?: StringOrNumber
  /** Related notices. */
  xgList?: { id: string; ggmc: string }[] | null
}

export const getNotice = getById<Notice | null>('/portal/api/tJyglGgxx/')
/** Returns a notice with related notices and the ids of its project. */
export const getNoticeWithProject = get<Notice | null, { ggid: string }>(
  '/portal/api/tJyglGgxx/mh/getJszbByid',
)
