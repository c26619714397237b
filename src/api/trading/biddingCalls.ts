import { get, post, put } from '../client/call'
import { type LoginId, withLoginId, withVerifiedLogin } from '../client/callsWithLogin'
import type { StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { appConfig } from '../client/serverAddresses'
import { withQuery } from '../client/transport'
import { fetchWithLogin, FileRefusedError, uploadFile } from '../client/upload'
import type { EntityRecord } from '../people/businessEntityCalls'
import type { BiddingRow, TradingRow } from './tradingListCalls'

/** The user's registration for a bidding; no `id` if the user hasn't registered. */
export interface Registration {
  id?: string
  /** 1 submitted, 2 qualified, 3 rejected, 4 fees due, 5 confirmed (may bid). */
  zt?: StringOrNumber
  /** Bidder number. */
  jph?: string
  xzqh?: string
  /** Payment vouchers, stored names joined by ",": registration fee, attestation fee, deposit. */
  bmfpz?: string
  jzfpz?: string
  bzjpz?: string
  /** Stored names of the attachments, joined by ",", and of the signed application. */
  fj?: string
  sqsmj?: string
  /** The reviewer's opinion. */
  shjy?: string
  /** The user's business entity, if any, even before registration. `shzt`: its certification state. */
  jyztDTO?:
    | (Partial<EntityRecord> & {
        shzt?: StringOrNumber
        lxr?: string
        lxdh?: string
        xzqh?: string
      })
    | null
}

export interface Bidding extends Omit<BiddingRow, keyof TradingRow> {
  jpid: string
  /** Region code of the project. */
  xzqh?: string
  /** View count. */
  wgrs?: number
  /** "1" online, "2" offline. */
  jjfs?: StringOrNumber
  /** Price step. */
  bidIncrement?: StringOrNumber
  /** Length of an extension of the bidding, in minutes. */
  delayPeriod?: StringOrNumber
  /** Deposit, registration fee and attestation fee: whether due ("1"), and the amount, sometimes as text. */
  sfjnbzj?: StringOrNumber
  bzj?: StringOrNumber
  sfbmf?: StringOrNumber
  bmf?: StringOrNumber
  sfjzf?: StringOrNumber
  jzf?: StringOrNumber
  /** Minimum number of registered bidders. */
  bmrsyq?: StringOrNumber
  /** Bidder with priority at equal price; `sfyxgmr` "0": none. */
  yxgmrText?: string
  sfyxgmr?: StringOrNumber
  /** Registration conditions, registration notes, documents to submit. */
  btj?: string
  bmxz?: string
  yq?: string
  /** "1" when attachments are required. */
  ifRequiredFj?: StringOrNumber
  /** User id of the winner, whether the deal confirmation is signed ("1"), and the signature. */
  cjUserid?: string
  isCjqrs?: StringOrNumber
  cjqrs?: string
  bmrInfo?: Registration
  tdjyqDto?: Pick<TradingRow, 'xmmc' | 'xzqh' | 'bXmtp'>
}

/** A participant in a bidding. */
export interface Registrant {
  jph: string
  cjr: string
  /** "1": has priority at equal price. */
  sfyxgmr?: StringOrNumber
}

export interface Bid {
  id: string
  jph: string
  userid: string
  /** Bid price. */
  dqjpjg: StringOrNumber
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

export interface BiddingRules {
  /**
   * Elements by index: 1 duration, 2 start price, 3 price step (if each bidder has only one bid: minimum price), 4
   * length of an extension (0: none), 7 description of the mode.
   */
  jjgzdata?: { value: StringOrNumber }[] | null
  /** Number of extensions so far, and the length of each as text. */
  delayNumber?: StringOrNumber
  delayTime?: StringOrNumber
}

export const getBiddingRules = get<BiddingRules | null, BiddingIdParam>(
  '/portal/api/tJyglJpgl/getJpRule',
)

/** Without `pageNum`, returns the rows of all pages. */
export const getRegistrants = get<
  Rows<Registrant> | null,
  BiddingIdParam & { pageNum?: number; pageSize?: number }
>('/portal/api/tJyglJpgl/mh/mhJpBmrList1')

/** Returns all bids that the user may see, best first. `getBids` returns them page by page. */
export const getAllBids = get<Rows<Bid> | null, BiddingIdParam>('/portal/api/tJyglJpls')
export const getBids = get<
  Rows<Bid> | null,
  BiddingIdParam & { pageNum: number; pageSize: number }
>('/portal/api/tJyglJpls/list')
/** Returns the user's best bid; an empty object if there is none. */
export const getOwnBid = get<Partial<Bid> | null, BiddingIdParam>(
  '/portal/api/tJyglJpls/getDqjpjgByLoginUserid',
)
/** `dqjpjg`: amount of the bid, with two decimals. */
export const placeBid = post<Pick<Bid, 'jph' | 'jpsj'> | null, BiddingIdParam & { dqjpjg: string }>(
  '/portal/api/tJyglJpls/bidPrice',
)

export interface BiddingResult {
  /** Start and end of the bidding, as "2025-03-01 09:00", joined by a single character. */
  jpsj?: string
  /** Final price and its unit. */
  cjje?: StringOrNumber
  jgdwText?: string
  jpResult?: string
  /** The winner: user id and name. */
  userid?: string
  cjr?: string
  /** 1 once the winner has signed the deal confirmation. */
  isCjqrs?: StringOrNumber
  /** Number of bids, number of bidders, minutes of extension. */
  jpCounts?: StringOrNumber
  jpUserNums?: StringOrNumber
  yssc?: StringOrNumber
  /** Name of the bidding mode. */
  jpfs?: string
  jpls?: Bid[] | null
}

export const getBiddingResult = get<BiddingResult | null, BiddingIdParam>(
  '/portal/api/tJyglJpgl/getJpResultInfo',
)

/** `fj`: attachments; `sqsmj`: the signed application, if any. Both are stored names. */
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

type PaymentVouchers = Pick<Registration, 'bmfpz' | 'jzfpz' | 'bzjpz'>

/** Fees due for a registration, and the account that receives them. */
export interface RegistrationFees
  extends
    PaymentVouchers,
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
  RegistrationFees | null,
  BiddingIdParam & RegistrationIdParam & { xzqh: string } & LoginId
>('/portal/api/tJyglLrfsq/getFyInfo')
export const getRegistrationFees = (
  input: BiddingIdParam & RegistrationIdParam & { xzqh: string },
) => requestFees(withLoginId(input))
export const savePaymentVouchers = post<unknown, RegistrationIdParam & PaymentVouchers>(
  '/portal/api/tJyglJpgl/bmfyUpload',
)
/** `fj`: stored names of the supplementary files, joined by ",". */
export const sendSupplementaryFiles = post<unknown, RegistrationIdParam & { fj: string }>(
  '/portal/api/tJyglJpgl/supervise/sendJpglBmApproval',
)

/** Contents of the application for a bidding, before it is signed. */
export interface BiddingApplication {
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
const requestApplication = get<BiddingApplication | null, BiddingIdParam & LoginId>(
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

/** Signs the deal confirmation as the winner. `cjqrs`: stored name of the signature. */
export const signDeal = put<unknown, BiddingIdParam & { cjqrs: string; isCjqrs: '1' }>(
  '/portal/api/tJyglJpgl',
)

/** Downloads the trading centre's approval form for an application. The `path` depends on the type of property. */
export const fetchApproval = (path: string, application: { xmid: string; lrfid: string }) =>
  fetchWithLogin(withQuery(appConfig.baseUrl.dev + path, application), '受让资格审批表.pdf')
