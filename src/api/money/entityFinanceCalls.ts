import { del, get, post, put } from './call'
import type { Draft } from './entityRegisters'
import type { Page } from './paging'
import type { Rows } from './request'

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

export const getJyztDkList = get<Rows<Loan>, Page & { jyztid: string; dkyh?: string }>(
  '/portal/api/mh/tJyztDk/list',
  ['jyztid'],
)
export const addJyztDkInfo = post<unknown, Draft<Loan>>('/portal/api/mh/tJyztDk')
export const updateJyztDkInfo = put<unknown, Loan>('/portal/api/mh/tJyztDk')
export const deleteDkInfo = del<null, string[]>('/portal/api/mh/tJyztDk')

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

export const getBzList = get<Rows<Grant>, Page & { jyztid: string; mc?: string }>(
  '/portal/api/mh/tJyztBz/list',
  ['jyztid'],
)
export const addBzInfo = post<unknown, Draft<Grant>>('/portal/api/mh/tJyztBz')
export const updateBzInfo = put<unknown, Grant>('/portal/api/mh/tJyztBz')
export const deleteBzInfo = del<null, string[]>('/portal/api/mh/tJyztBz')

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

export const getJyztBxList = get<Rows<Insurance>, Page & { id: string; bxgs?: string }>(
  '/portal/api/mh/tJyztBx/getJyztBxListByJyztId',
  ['id'],
)
export const addJyztBxInfo = post<unknown, Draft<Insurance>>('/portal/api/mh/tJyztBx')
export const putBxInfo = put<unknown, Insurance>('/portal/api/mh/tJyztBx')
export const deleteBxInfo = del<null, string[]>('/portal/api/mh/tJyztBx')
