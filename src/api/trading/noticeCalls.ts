import { get, getById } from '../client/call'
import type { Code, Page } from '../client/recordTypes'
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
  /** 1 listing, 2 investment, 3 filing, 4 procurement. */
  lx: Code
  jypzText: string
  twolxText: string
  xzqhText: string
  /** Ids of the project that the notice is about. */
  tdjyqId?: string
  jpid?: string
  xmid?: string
}

export const getNotices = get<
  Rows<NoticeRow>,
  PublicationSearch & { gglx?: Code; twolx?: string; lx?: Code; fbzt?: Code }
>('/portal/api/tJyglGgxx/app/appList')
/** Finds the notice of a project; `glid` is the project's id. */
export const findNoticeId = get<
  Rows<{ id: string }> | null,
  Page & { gglx: Code; lx: Code; glid: string }
>('/portal/api/tJyglGgxx/list')

/** A notice of the trading centre with all its details. */
export interface Notice extends NoticeRow {
  /** 1 trading notice, 2 deal notice. */
  gglx: Code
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
  llcs?: Code
  /** The project's name and transfer mode. */
  xmmc?: string
  lzjyfs?: Code
  /** Related notices. */
  xgList?: { id: string; ggmc: string }[] | null
}

export const getNotice = getById<Notice | null>('/portal/api/tJyglGgxx/')
/** A notice with its related notices and the ids of its project. */
export const getNoticeWithProject = get<Notice | null, { ggid: string }>(
  '/portal/api/tJyglGgxx/mh/getJszbByid',
)
