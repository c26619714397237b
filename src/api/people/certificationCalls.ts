import { call, get, post, put } from '../client/call'
import { getOwnUserId } from '../client/callsWithLogin'
import type { EntityRecord } from './businessEntityCalls'

/** OCR text from a photographed document, keyed by its printed labels. */
export type OcrFields = Record<string, { words: string } | undefined>

export interface CardOcrResult {
  words_result?: OcrFields
  /** Missing or 0 if the photo doesn't show the side with the portrait. */
  idcard_number_type?: number
  /** 206: the card has expired. */
  code?: number
}

export interface LicenceOcrResult {
  words_result?: OcrFields
  /** 0 if the licence is upright. */
  direction?: number
}

interface BankCardOcrResult {
  /** Set only if nothing could be read. */
  error_code?: number | string
  result?: { bank_card_number?: string; bank_name?: string }
}

/** Stored name of a photo that `storeDocument` has uploaded. */
interface DocumentPhoto {
  zjsbImg: string
}

export const readIdentityCard = get<
  CardOcrResult | null,
  DocumentPhoto & { idCardSide?: 'front' | 'back' }
>('/portal/api/mh/tJyglJyzt/baiduSfzsb')
export const readLicence = get<LicenceOcrResult | null, DocumentPhoto>(
  '/portal/api/mh/tJyglJyzt/baiduYyzzsb',
)
export const readBankCard = get<BankCardOcrResult | null, DocumentPhoto>(
  '/portal/api/mh/tJyglJyzt/baiduYhcard',
)

/** A user's own business entity, including its contact person. */
export interface OwnEntityRecord extends EntityRecord {
  /** Name and phone number of the contact person. */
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

/** Returns the logged-in user with the default business entity. */
export const getUserProfile = () =>
  call<UserProfile | null>(`/portal/api/ASystemUser/${getOwnUserId()}`, {}, 'get')

/**
 * Checks whether a certification would duplicate an existing entity, found by identity card number (`sfzhm`) or licence
 * number (`yyzz`). 1 replaces an unknown number.
 */
export const checkEntityExists = get<
  { isRepeat: boolean } | null,
  { flag: 1; sfzhm: string | 1; yyzz?: string | 1 }
>('/portal/api/admin/mh/tJyglJyzt/isJyztRepeat')

/** Data submitted for a certification. */
export interface CertificationRecord extends Omit<
  OwnEntityRecord,
  'id' | 'lxdh' | 'xzText' | 'xzqhText' | 'sshy' | 'tag'
> {
  /** Codes of the dictionary "所属行业". */
  sshy: string[]
  /** Tags; an empty string if there are none. */
  tag: string[] | ''
  /** Id of the submitting user. `isRzUserid`: 0 if an administrator submits the certification for others, else 1. */
  yhid: string
  isRzUserid: 0 | 1
  /** Region code. */
  xzqh: string
  /** Registered capital, in 10,000 yuan. */
  zczb: string
  /** Always empty. */
  distinguish: ''
}

export const sendCertification = post<unknown, CertificationRecord>(
  '/portal/api/mh/tJyglJyzt/JyztAuthenticationUpload02',
)

/** An update changes one of these groups of fields: contact, bank account or tags. */
type EntityChange = Pick<EntityRecord, 'id' | 'xz'> &
  (
    | Pick<OwnEntityRecord, 'addr' | 'lxdh' | 'lxr'>
    | Pick<EntityRecord, 'yhzh' | 'kfyh'>
    | Pick<CertificationRecord, 'tag'>
  )
export const updateEntity = put<unknown, EntityChange>('/portal/api/mh/tJyglJyzt')

/** Finds tags that contain the text. */
export const findEntityTags = get<string[] | null, { search: string }>(
  '/base/api/sys/dict/businessSearchTag',
)
