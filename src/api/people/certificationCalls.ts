import { call, get, post, put } from '../client/call'
import { ownUserId } from '../client/whoAsks'
import type { EntityRecord } from './businessEntityCalls'

/** What was read from a photographed paper, by the labels printed on it. */
export type PrintedWords = Record<string, { words: string } | undefined>

export interface CardReading {
  words_result?: PrintedWords
  /** Present and not 0 where the photo shows the side with the portrait. */
  idcard_number_type?: number
  /** 206: the card has expired. */
  code?: number
}

export interface LicenceReading {
  words_result?: PrintedWords
  /** 0 where the licence lies upright. */
  direction?: number
}

interface BankCardReading {
  /** Only where nothing could be read. */
  error_code?: number | string
  result?: { bank_card_number?: string; bank_name?: string }
}

/** A photo by its stored name: it is uploaded first, with `storeDocument`. */
interface Photo {
  zjsbImg: string
}

export const readIdentityCard = get<CardReading | null, Photo & { idCardSide?: 'front' | 'back' }>(
  '/portal/api/mh/tJyglJyzt/baiduSfzsb',
)
export const readLicence = get<LicenceReading | null, Photo>('/portal/api/mh/tJyglJyzt/baiduYyzzsb')
export const readBankCard = get<BankCardReading | null, Photo>(
  '/portal/api/mh/tJyglJyzt/baiduYhcard',
)

/** The business entity of a user, with what its owner alone sees. */
export interface OwnEntityRecord extends EntityRecord {
  /** Whom to contact: name and phone. */
  lxr: string
  lxdh: string
}

export interface UserProfile {
  /** Certification of the entity: "0" under review, "1" passed, "2" rejected, else not certified. */
  shzt?: string
  cellphone?: string
  email?: string
  nickname?: string
  headImg?: string
  jyztDto?: OwnEntityRecord | null
}

/** The logged-in user with the business entity. */
export const getUserProfile = () =>
  call<UserProfile | null>(`/portal/api/ASystemUser/${ownUserId()}`, {}, 'get')

/** Whether an entity with these numbers exists: of the identity card, and of an enterprise's licence. */
export const checkEntityExists = get<
  { isRepeat: boolean } | null,
  { flag: 1; sfzhm: string | 1; yyzz?: string | 1 }
>('/portal/api/admin/mh/tJyglJyzt/isJyztRepeat')

/** What is handed in for a certification. */
export interface CertificationRecord extends Omit<
  OwnEntityRecord,
  'id' | 'lxdh' | 'xzText' | 'xzqhText' | 'sshy' | 'tag'
> {
  /** Codes of the dictionary "所属行业". */
  sshy: string[]
  /** Tags; the empty text when there is none. */
  tag: string[] | ''
  /** Who hands it in. 0 in `isRzUserid` for an administrator, who does it for others; else 1. */
  yhid: string
  isRzUserid: 0 | 1
  /** Region code. */
  xzqh: string
  /** Registered capital. */
  zczb: string
  /** Always empty. */
  distinguish: ''
}

export const sendCertification = post<unknown, CertificationRecord>(
  '/portal/api/mh/tJyglJyzt/JyztAuthenticationUpload02',
)

/** One group of an entity's fields changes at a time. */
type EntityChange = Pick<EntityRecord, 'id' | 'xz'> &
  (
    | Pick<OwnEntityRecord, 'addr' | 'lxdh' | 'lxr'>
    | Pick<EntityRecord, 'yhzh' | 'kfyh'>
    | Pick<CertificationRecord, 'tag'>
  )
export const updateEntity = put<unknown, EntityChange>('/portal/api/mh/tJyglJyzt')

/** Tags that hold the text. */
export const findEntityTags = get<string[] | null, { search: string }>(
  '/base/api/sys/dict/businessSearchTag',
)
