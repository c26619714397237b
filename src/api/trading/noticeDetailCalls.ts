import { get, getById, post } from '../client/call'
import type { Article } from '../platform/newsCalls'
import type { LetterRow, NoticeRow } from './noticeListCalls'

type Code = number | string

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

export interface PublishedArticle extends Article {
  /** How many have read it. */
  llcs?: Code
}

/** The server puts the article one level deeper than elsewhere. */
export const getPublishedArticle = getById<{ data: PublishedArticle | null } | null>(
  '/portal/api/mh/tJyptXwfb/mh/',
)

/** A letter to the trading platform of a region, as it is written. */
export interface LetterDraft {
  /** "1" suggestion, "2" complaint, "3" question. */
  lx: Code
  xzqh: string
  /** The writer: user id, name, phone. */
  userId?: string
  xm: string
  sjh: string
  /** Title and text, plain. */
  bt?: string
  nr?: string
  /** Stored names of its attachments, joined by ",". */
  fj: string
  /** "1" public, "2" not; and the same choice as the form writes it, "1" or "0". */
  sfgk: string
  sfgkb: string
}

/** A letter with its answer. */
export interface Letter extends LetterRow, Pick<LetterDraft, 'xm' | 'nr'> {
  /** "0" unanswered, "1" answered. */
  zt: Code
  replyUser?: string
  /** The answer, plain text. */
  hfrn?: string
  /** Attachments of the letter and of the answer. */
  fj1?: string
  fj2?: string
}

export const sendLetter = post<unknown, LetterDraft>('/portal/api/tJyptTsjy')
export const getLetter = getById<Letter | null>('/portal/api/tJyptTsjy/mh/')
