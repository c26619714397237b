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
  /** Cover; empty when it has none. */
  fmimg: string
  /** 1 listing, 2 investment, 3 filing, 4 procurement. */
  lx: Code
  jypzText: string
  twolxText: string
  xzqhText: string
  /** The project that it is about. */
  tdjyqId?: string
  jpid?: string
  xmid?: string
}

export const getNotices = get<
  Rows<NoticeRow>,
  PublicationSearch & { gglx?: Code; twolx?: string; lx?: Code; fbzt?: Code }
>('/portal/api/tJyglGgxx/app/appList')
/** The notice of a project, whose id is `glid`. */
export const findNoticeId = get<
  Rows<{ id: string }> | null,
  Page & { gglx: Code; lx: Code; glid: string }
>('/portal/api/tJyglGgxx/list')

/** A notice of the trading centre with all that its page shows. */
export interface Notice extends NoticeRow {
  /** 1 trading notice, 2 deal notice. */
  gglx: Code
  /** Title; where it is empty, `ggmc` is the title. */
  bt?: string
  /** Rich text. */
  nr?: string
  /** Stored names of its attachments, joined by ",". */
  fileName?: string
  /** Who published it, and when. */
  fbr?: string
  releasetime?: string
  /** How many have read it. */
  llcs?: Code
  /** The project's name and transfer mode. */
  xmmc?: string
  lzjyfs?: Code
  /** Related notices. */
  xgList?: { id: string; ggmc: string }[] | null
}

export const getNotice = getById<Notice | null>('/portal/api/tJyglGgxx/')
/** The same with its related notices and the way to its project. */
export const getNoticeWithProject = get<Notice | null, { ggid: string }>(
  '/portal/api/tJyglGgxx/mh/getJszbByid',
)
