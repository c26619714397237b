import { get, getById, post } from '../client/call'
import { withVerifiedLogin } from '../client/callsWithLogin'
import type { Page, StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { PublicationSearch } from '../platform/newsCalls'

export interface LetterRow {
  id: string
  /** Title. */
  bt: string
  /** "1" suggestion, "2" complaint, "3" question; others: dispute. */
  lx: StringOrNumber
  createTime: string
  replyTime: string
}

export const getPublicLetters = get<Rows<LetterRow>, PublicationSearch & { lx?: StringOrNumber }>(
  '/portal/api/tJyptTsjy/list',
)
/** `zt`: "0" unanswered, "1" answered. */
export const getOwnLetters = get<
  Rows<LetterRow>,
  Page & {
    search?: string
    userId: string
    zt?: StringOrNumber
    lx?: StringOrNumber
    orderLx?: StringOrNumber
  }
>('/portal/api/tJyptTsjy/mh/list')

/** Form data of a letter to a region's trading platform. */
interface LetterDraft {
  /** "1" suggestion, "2" complaint, "3" question. */
  lx: StringOrNumber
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
  /** Whether the letter is public: `sfgk` "1" yes, "2" no; `sfgkb` "1" yes, "0" no. */
  sfgk: string
  sfgkb: string
}

/** A letter with its answer. */
export interface Letter extends LetterRow, Pick<LetterDraft, 'xm' | 'nr'> {
  /** "0" unanswered, "1" answered. */
  zt: StringOrNumber
  replyUser?: string
  /** Plain text of the answer. */
  hfrn?: string
  /** Attachments of the letter and of the answer. */
  fj1?: string
  fj2?: string
}

export const sendLetter = post<unknown, LetterDraft>('/portal/api/tJyptTsjy')
export const getLetter = withVerifiedLogin(getById<Letter | null>('/portal/api/tJyptTsjy/mh/'))
