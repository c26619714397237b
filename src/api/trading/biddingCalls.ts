import { get, post, put } from '../client/call'
import type { Code } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { appConfig } from '../client/serverAddresses'
import { withQuery } from '../client/transport'
import { fetchWithLogin, FileRefusedError, uploadFile } from '../client/upload'
import { type LoginId, withLoginId, withVerifiedLogin } from '../client/whoAsks'
import type { EntityRecord } from '../people/businessEntityCalls'
import type { BiddingRow, TradingRow } from './tradingListCalls'

/** The user's registration for a bidding; no `id` if the user hasn't registered. */
export interface Registration {
  id?: string
  /** 1 submitted, 2 qualified, 3 rejected, 4 fees due, 5 confirmed (may bid). */
  zt?: Code
  /** Bidder number. */
  jph?: string
  xzqh?: string
  /** Payment vouchers, stored names joined by ",": registration fee, attestation fee, deposit. */
  bmfpz?: string
  jzfpz?: string
  bzjpz?: string
  /** Attachments, joined by ",", and the signed application. */
  fj?: string
  sqsmj?: string
  /** The reviewer's opinion. */
  shjy?: string
  /** The user's business entity, present even before registration. `shzt`: its certification state. */
  jyztDTO?:
    (Partial<EntityRecord> & { shzt?: Code; lxr?: string; lxdh?: string; xzqh?: string }) | null
}

export interface Bidding extends Omit<BiddingRow, keyof TradingRow> {
  jpid: string
  /** Region code of the project. */
  xzqh?: string
  /** Number of viewers. */
  wgrs?: number
  /** "1" online, "2" offline. */
  jjfs?: Code
  /** Price step. */
  bidIncrement?: Code
  /** Minutes by which a late bid extends the bidding. */
  delayPeriod?: Code
  /** Deposit, registration fee and attestation fee: whether due ("1"), and the amount. */
  sfjnbzj?: Code
  bzj?: Code
  sfbmf?: Code
  bmf?: Code
  sfjzf?: Code
  jzf?: Code
  /** Minimum number of registered bidders. */
  bmrsyq?: Code
  /** Bidder with priority at equal price; `sfyxgmr` "0": none. */
  yxgmrText?: string
  sfyxgmr?: Code
  /** Registration conditions, registration notes, documents to submit. */
  btj?: string
  bmxz?: string
  yq?: string
  /** "1" when attachments are required. */
  ifRequiredFj?: Code
  /** User id of the winner, whether the deal confirmation is signed ("1"), and the signature. */
  cjUserid?: string
  isCjqrs?: Code
  cjqrs?: string
  bmrInfo?: Registration
  tdjyqDto?: Pick<TradingRow, 'xmmc' | 'xzqh' | 'bXmtp'>
}

/** A participant in a bidding. */
export interface Registrant {
  jph: string
  cjr: string
  /** "1": has priority at equal price. */
  sfyxgmr?: Code
}

export interface Bid {
  id: string
  jph: string
  userid: string
  /** Bid price. */
  dqjpjg: Code
  jpsj: string | null
  /** Outcome, such as "领先". */
  dqzt?: string
  /** The bidder has priority at equal price. */
  sfyxgmrFlag?: boolean
}

type BiddingIdParam = { jpid: string }

const requestBidding = get<Bidding | null, BiddingIdParam & LoginId>(
  '/portal/api/tJyglJpgl/getJpglInfo',
)
const requestBiddingForUser = withVerifiedLogin(requestBidding, ({ data }) => {
  const { id, jyztDTO } = data?.bmrInfo ?? {}
  return !!data && !id && !jyztDTO
})
export const getBidding = (jpid: string) => requestBiddingForUser(withLoginId({ jpid }))

/**
 * Rules by index: 1 duration, 2 start price, 3 price step (in single-bid mode: minimum price), 4 extension (0: none), 7
 * mode description.
 */
export interface BiddingRules {
  jjgzdata?: { value: Code }[] | null
  /** Number of extensions so far, and the length of each as text. */
  delayNumber?: Code
  delayTime?: Code
}

export const getBiddingRules = get<BiddingRules | null, BiddingIdParam>(
  '/portal/api/tJyglJpgl/getJpRule',
)

/** Returns all registrants if `pageNum` is missing. */
export const getRegistrants = get<
  Rows<Registrant> | null,
  BiddingIdParam & { pageNum?: number; pageSize?: number }
>('/portal/api/tJyglJpgl/mh/mhJpBmrList1')

/** All bids the user may see, best first, as in `getBids`. */
export const getAllBids = get<Rows<Bid> | null, BiddingIdParam>('/portal/api/tJyglJpls')
export const getBids = get<
  Rows<Bid> | null,
  BiddingIdParam & { pageNum: number; pageSize: number }
>('/portal/api/tJyglJpls/list')
/** The user's own bid; an empty object if there is none. */
export const getOwnBid = get<Partial<Bid> | null, BiddingIdParam>(
  '/portal/api/tJyglJpls/getDqjpjgByLoginUserid',
)
/** `dqjpjg`: the amount with two decimals. */
export const placeBid = post<Pick<Bid, 'jph' | 'jpsj'> | null, BiddingIdParam & { dqjpjg: string }>(
  '/portal/api/tJyglJpls/bidPrice',
)

export interface BiddingResult {
  /** Start and end of the bidding, as "2025-03-01 09:00", joined by a single character. */
  jpsj?: string
  /** Final amount and its unit. */
  cjje?: Code
  jgdwText?: string
  jpResult?: string
  /** The winner: user id and name. */
  userid?: string
  cjr?: string
  /** 1 once the winner has signed the deal confirmation. */
  isCjqrs?: Code
  /** Number of bids, number of bidders, minutes of extension. */
  jpCounts?: Code
  jpUserNums?: Code
  yssc?: Code
  /** The mode as text. */
  jpfs?: string
  jpls?: Bid[] | null
}

export const getBiddingResult = get<BiddingResult | null, BiddingIdParam>(
  '/portal/api/tJyglJpgl/getJpResultInfo',
)

/** `sqsmj`: the signed application, if any. */
export const registerForBidding = post<
  unknown,
  BiddingIdParam & {
    xzqh: string
    fj: string
    xmlxr: string
    lxdh: string
    addr: string
    sqsmj?: string
  }
>('/portal/api/tJyglJpgl/bmJpmx')

type Vouchers = Pick<Registration, 'bmfpz' | 'jzfpz' | 'bzjpz'>

/** Fees due for a registration, and the account that receives them. */
export interface Fees
  extends
    Vouchers,
    Pick<Bidding, 'bmjssj' | 'sfjnbzj' | 'bzj' | 'sfbmf' | 'bmf' | 'sfjzf' | 'jzf'> {
  xmmc?: string
  /** Pictures of the project, joined by ",". */
  xmtp?: string
  /** Receiving account: holder, bank, number. */
  gsmc?: string
  khh?: string
  yhzh?: string
}

type RegistrationIdParam = { bmrid: string }
const requestFees = get<
  Fees | null,
  BiddingIdParam & RegistrationIdParam & { xzqh: string } & LoginId
>('/portal/api/tJyglLrfsq/getFyInfo')
export const getRegistrationFees = (
  input: BiddingIdParam & RegistrationIdParam & { xzqh: string },
) => requestFees(withLoginId(input))
export const savePaymentVouchers = post<unknown, RegistrationIdParam & Vouchers>(
  '/portal/api/tJyglJpgl/bmfyUpload',
)
/** `fj`: supplementary files, joined by ",". */
export const sendSupplementaryFiles = post<unknown, RegistrationIdParam & { fj: string }>(
  '/portal/api/tJyglJpgl/supervise/sendJpglBmApproval',
)

/** Contents of the application for a bidding, before it is signed. */
export interface Application {
  /** Names of the application, the trading centre's region, the transferor, the notice and the project. */
  sqsmc?: string
  xzqhText?: string
  lcfmc?: string
  ggmc?: string
  xmmc?: string
  /** Deposit and fees as text. */
  bzjText?: string
  bmfText?: string
  jzfText?: string
  lxdh?: string
  addr?: string
  currentDate?: string
}
const requestApplication = get<Application | null, BiddingIdParam & LoginId>(
  '/portal/api/tJyglLrfsq/getJpSqsData',
)
export const getBiddingApplication = (jpid: string) => requestApplication(withLoginId({ jpid }))

/** Sends a signature to add to the application; returns the stored name of the signed file. */
export async function storeSignedApplication(
  signature: File,
  fields: { jpid: string; addr: string; lxdh: string; xzqh: string },
) {
  const { code, msg, data } = await uploadFile<string>(
    '/portal/api/tJyglLrfsq/downJpSQS',
    signature,
    { field: 'file', fields: withLoginId(fields) },
  )
  if (code !== 200 || !data) throw new FileRefusedError(msg || '上传失败')
  return data
}

/** Signs the deal confirmation as the winner; `cjqrs`: signature's stored name. */
export const signDeal = put<unknown, BiddingIdParam & { cjqrs: string; isCjqrs: '1' }>(
  '/portal/api/tJyglJpgl',
)

/** Downloads the trading centre's approval form for an application; each variety has its own `path`. */
export const fetchApproval = (path: string, application: { xmid: string; lrfid: string }) =>
  fetchWithLogin(withQuery(appConfig.baseUrl.dev + path, application), '受让资格审批表.pdf')
