import { get } from '../client/call'
import type { Page } from '../client/paging'
import type { Rows } from '../client/request'

/** Codes that arrive as a number from some lists and as text from others. */
type Code = number | string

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

/** What searches for notices, news and letters have in common. */
export interface PublicationSearch extends Page {
  search?: string
  xzqh?: string
  orderRole?: Code
  orderLx?: Code
  /** "1" the last week, "2" two weeks, "3" a month. */
  timeType?: string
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

export interface LetterRow {
  id: string
  /** Title. */
  bt: string
  /** "1" suggestion, "2" complaint, "3" question. */
  lx: Code
  createTime: string
  replyTime: string
}

export const getPublicLetters = get<Rows<LetterRow>, PublicationSearch & { lx?: Code }>(
  '/portal/api/tJyptTsjy/list',
)
/** `zt`: "0" unanswered, "1" answered. */
export const getOwnLetters = get<
  Rows<LetterRow>,
  Page & { search?: string; userId: string; zt?: Code; lx?: Code; orderLx?: Code }
>('/portal/api/tJyptTsjy/mh/list')
