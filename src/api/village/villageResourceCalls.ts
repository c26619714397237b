import { get, getById, post, put, removeById } from '../client/call'
import { withRequiredLogin } from '../client/callsWithLogin'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** Value of an input field. The server may return it as a number. */
type Amount = number | string | null

/**
 * A rural property, such as land, woods, water, a building or a machine. Its holder registers it in order to let or
 * sell it, and a reviewer approves or rejects it. The server's field names contain spelling mistakes.
 */
export interface VillageResource {
  id: string
  resourseName: string
  /** Code of the most specific known region. */
  xzqh: string
  addr?: string | null
  /** Longitude and latitude, WGS-84. */
  jd?: Amount
  wd?: Amount
  /** Outline, WGS-84: a GeoJSON FeatureCollection or its JSON text; empty if not drawn. */
  gemo?: string | object | null
  /** First-level and second-level variety, `dictCode`s of "产权资源品种". */
  jypz: string
  twolx?: string | null
  /** Area or count, and its unit: the `id` of an entry of "产权资源数量单位". */
  mjNum?: Amount
  unit?: string | null
  /** Ownership, a `dictCode` of "农村资源权属状态". */
  qszt: string
  /** Right holder's name and phone number. */
  fddbr?: string | null
  fddbrLxdh?: string | null
  /** Present use, a `dictCode` of "农村资源当前状态". */
  zt: string
  /** Contract: term as text, and first and last day as "YYYY-MM-DD". */
  contractTerm?: Amount
  contractStartTime?: string | null
  contractEndTime?: string | null
  /** Price, and a `dictCode` of "价格单位". */
  price?: Amount
  priceUnit?: string | null
  /** Intended transfer, a `dictCode` of "农村资源流转意向". */
  transferIntention: string
  /** Requirements for the transferee, and remarks. */
  jyxxRemand?: string | null
  bz?: string | null
  /** Image URLs joined by ",", and one video URL. */
  picture?: string | null
  video?: string | null
  /** Source of the record; "3": registered in this app. */
  lyqd?: string | null
  /** "0" new, "3" resubmitted: both wait for review. "1" approved, "2" rejected. */
  shzt?: number | string | null
  /** The reviewer's opinion. */
  verifyOpnion?: string | null
  /** Time and user of the last resubmission. */
  sendVerifyTime?: string | null
  sendVerifyUser?: string | null
  /** "1" published. */
  fbzt?: string | null
  /** If `qszt` is "存在问题": amounts due, paid and unpaid, closing date, and the problem. */
  payableAmount?: Amount
  paidAmount?: Amount
  unpaidAmount?: Amount
  cancellationTime?: string | null
  problem?: string | null
  /** Name of the present user, such as a tenant. */
  workUserName?: string | null
}

/** A resource as sent to the server; a newly drawn outline is sent as an object. */
export type ResourceDraft = Omit<VillageResource, 'id' | 'gemo'> & { gemo: string | object }

/** `search`: part of the number, name or holder. The other filters accept several codes, joined by ",". */
type ResourceSearch = Page & {
  shzt?: string
  jypz?: string
  twolx?: string
  search?: string
}

export const getOwnResources = get<Rows<VillageResource>, ResourceSearch>(
  '/portal/api/tVillageResourse/appPageList',
)
export const getResource = withRequiredLogin(
  getById<VillageResource | null>('/portal/api/tVillageResourse/'),
)
export const addResource = post<unknown, ResourceDraft>(
  '/portal/api/tVillageResourse/app/inputResourse',
)
export const saveResource = put<unknown, ResourceDraft & { id: string }>(
  '/portal/api/tVillageResourse',
)
export const deleteResource = removeById('/portal/api/tVillageResourse/')
