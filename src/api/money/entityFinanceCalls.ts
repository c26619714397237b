import { del, get, post, put } from '../client/call'
import type { Draft, EntityRecordLoader, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** Calls for an entity's loans, grants and insurances. Dates have the format "YYYY-MM-DD"; some also have a time. */

export interface Loan {
  id: string
  jyztid: string
  jyztmc: string
  /** Bank, amount in yuan and interest rate. */
  dkyh: string
  dked: number | string
  ll: string
  /** 1 if the government subsidises the interest. */
  isSubsidy: number | string | null
  /** Repayment method and collateral. */
  hkfs: string
  dyw: string
  /** Start date and due date. */
  dkrq: string
  hkjzrq: string
  /** Description. */
  sm: string
  bz: string
}

export const getLoans = get<Rows<Loan>, Page & { jyztid: string; dkyh?: string }>(
  '/portal/api/mh/tJyztDk/list',
)
export const listLoans: EntityRecordLoader<Loan> = (page, jyztid, dkyh) =>
  getLoans({ ...page, jyztid, dkyh })
export const addLoan = post<unknown, Draft<Loan>>('/portal/api/mh/tJyztDk')
export const updateLoan = put<unknown, Loan>('/portal/api/mh/tJyztDk')
export const deleteLoans = del<null, string[]>('/portal/api/mh/tJyztDk')

export interface Grant {
  id: string
  jyztid: string
  jyztmc: string
  /** Name. */
  mc: string
  /** Kind of grant, as a code. */
  bzxs: number | string
  /** Date of the grant, as stored and as displayed. */
  bzsj: string
  bzsjVo: string
  /** Amount in yuan. */
  je: number | string
  /** Description, and what is granted. */
  ms: string
  bznr: string
  bz: string
}

export const getGrants = get<Rows<Grant>, Page & { jyztid: string; mc?: string }>(
  '/portal/api/mh/tJyztBz/list',
)
export const listGrants: EntityRecordLoader<Grant> = (page, jyztid, mc) =>
  getGrants({ ...page, jyztid, mc })
export const addGrant = post<unknown, Draft<Grant>>('/portal/api/mh/tJyztBz')
export const updateGrant = put<unknown, Grant>('/portal/api/mh/tJyztBz')
export const deleteGrants = del<null, string[]>('/portal/api/mh/tJyztBz')

/** An insurance policy, and the claim if there is one. */
export interface Insurance {
  id: string
  jyztid: string
  jyztmc: string
  /** Insurer, and premium in yuan. */
  bxgs: string
  bf?: number | string
  /** Date taken out; `tbsjVo` is the displayed form. */
  tbsj: string
  tbsjVo?: string
  /** First and last day covered, as stored and as displayed. */
  bzqxq: string
  bzqxqVo?: string
  bzqxz: string
  bzqxzVo?: string
  /** Description of what is insured, and the insured area. */
  tbnr: string
  tbmj?: string
  /** Description. */
  ms: string
  /** The claim: status, remark, date, and amount in yuan. */
  lpqk: string
  lpbz: string
  lqsj: string
  lpje?: number | string
  bz: string
}

export const getInsurances = get<Rows<Insurance>, Page & { id: string; bxgs?: string }>(
  '/portal/api/mh/tJyztBx/getJyztBxListByJyztId',
)
export const listInsurances: EntityRecordLoader<Insurance> = (page, id, bxgs) =>
  getInsurances({ ...page, id, bxgs })
export const addInsurance = post<unknown, Draft<Insurance>>('/portal/api/mh/tJyztBx')
export const updateInsurance = put<unknown, Insurance>('/portal/api/mh/tJyztBx')
export const deleteInsurances = del<null, string[]>('/portal/api/mh/tJyztBx')
