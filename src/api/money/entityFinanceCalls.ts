import { del, get, post, put } from '../client/call'
import type { Draft, EntityList, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** Money that an entity borrows, is granted and insures itself with. Days are "YYYY-MM-DD". */

export interface Loan {
  id: string
  jyztid: string
  jyztmc: string
  /** Bank, amount in yuan and interest rate. */
  dkyh: string
  dked: number | string
  ll: string
  /** 1 when the state pays the interest. */
  isSubsidy: number | string | null
  /** How it is paid back, and what is pledged for it. */
  hkfs: string
  dyw: string
  /** Taken out, and due. */
  dkrq: string
  hkjzrq: string
  /** Explanation. */
  sm: string
  bz: string
}

export const getLoans = get<Rows<Loan>, Page & { jyztid: string; dkyh?: string }>(
  '/portal/api/mh/tJyztDk/list',
  { inPath: ['jyztid'] },
)
export const loansOf: EntityList<Loan> = (page, jyztid, dkyh) => getLoans({ ...page, jyztid, dkyh })
export const addLoan = post<unknown, Draft<Loan>>('/portal/api/mh/tJyztDk')
export const updateLoan = put<unknown, Loan>('/portal/api/mh/tJyztDk')
export const deleteLoans = del<null, string[]>('/portal/api/mh/tJyztDk')

export interface Grant {
  id: string
  jyztid: string
  jyztmc: string
  /** Name. */
  mc: string
  /** Form, as its code. */
  bzxs: number | string
  /** The day it came, as stored and as shown. */
  bzsj: string
  bzsjVo: string
  /** Yuan. */
  je: number | string
  /** Description, and what is granted. */
  ms: string
  bznr: string
  bz: string
}

export const getGrants = get<Rows<Grant>, Page & { jyztid: string; mc?: string }>(
  '/portal/api/mh/tJyztBz/list',
  { inPath: ['jyztid'] },
)
export const grantsOf: EntityList<Grant> = (page, jyztid, mc) => getGrants({ ...page, jyztid, mc })
export const addGrant = post<unknown, Draft<Grant>>('/portal/api/mh/tJyztBz')
export const updateGrant = put<unknown, Grant>('/portal/api/mh/tJyztBz')
export const deleteGrants = del<null, string[]>('/portal/api/mh/tJyztBz')

/** An insurance policy, with the claim that was made on it. */
export interface Insurance {
  id: string
  jyztid: string
  jyztmc: string
  /** Insurer, and premium in yuan. */
  bxgs: string
  bf?: number | string
  /** Taken out; `tbsjVo` is the day as shown. */
  tbsj: string
  tbsjVo?: string
  /** First and last day covered, as stored and as shown. */
  bzqxq: string
  bzqxqVo?: string
  bzqxz: string
  bzqxzVo?: string
  /** What is insured, and its area. */
  tbnr: string
  tbmj?: string
  /** Description. */
  ms: string
  /** The claim: how it stands, remark, day, yuan. */
  lpqk: string
  lpbz: string
  lqsj: string
  lpje?: number | string
  bz: string
}

export const getInsurances = get<Rows<Insurance>, Page & { id: string; bxgs?: string }>(
  '/portal/api/mh/tJyztBx/getJyztBxListByJyztId',
  { inPath: ['id'] },
)
export const insurancesOf: EntityList<Insurance> = (page, id, bxgs) =>
  getInsurances({ ...page, id, bxgs })
export const addInsurance = post<unknown, Draft<Insurance>>('/portal/api/mh/tJyztBx')
export const updateInsurance = put<unknown, Insurance>('/portal/api/mh/tJyztBx')
export const deleteInsurances = del<null, string[]>('/portal/api/mh/tJyztBx')
