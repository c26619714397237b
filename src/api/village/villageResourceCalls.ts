import { get, getById, post, put, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { forOwner } from '../client/whoAsks'

/** Numbers may come back as such, though they were sent as the text that was typed. */
type Amount = number | string | null

/**
 * An item of rural property: land, woods, water, buildings, machines. Its holder registers it, so that it can
 * be let or sold; reviewers pass it or send it back. The odd spellings are the server's.
 */
export interface VillageResource {
  id: string
  resourseName: string
  /** Region code of the deepest level known. */
  xzqh: string
  addr?: string | null
  /** Longitude and latitude, WGS-84. */
  jd?: Amount
  wd?: Amount
  /** Outline, WGS-84: a GeoJSON FeatureCollection or its JSON text; empty where nothing was drawn. */
  gemo?: string | object | null
  /** Variety and the one below it, `dictCode`s of "产权资源品种". */
  jypz: string
  twolx?: string | null
  /** Area or count, and its unit: the `id` of an entry of "产权资源数量单位". */
  mjNum?: Amount
  unit?: string | null
  /** Ownership, a `dictCode` of "农村资源权属状态". */
  qszt: string
  /** Holder of the rights, and the telephone. */
  fddbr?: string | null
  fddbrLxdh?: string | null
  /** Present use, a `dictCode` of "农村资源当前状态". */
  zt: string
  /** Contract: term in words, and first and last day as "YYYY-MM-DD". */
  contractTerm?: Amount
  contractStartTime?: string | null
  contractEndTime?: string | null
  /** Price, and a `dictCode` of "价格单位". */
  price?: Amount
  priceUnit?: string | null
  /** What shall become of it, a `dictCode` of "农村资源流转意向". */
  transferIntention: string
  /** What is asked of a taker, and remarks. */
  jyxxRemand?: string | null
  bz?: string | null
  /** Addresses of pictures joined by ",", and of one film. */
  picture?: string | null
  video?: string | null
  /** Where the record comes from: "3" the register of this app. */
  lyqd?: string | null
  /** "0" new, "3" sent again: both wait for a reviewer. "1" passed, "2" refused. */
  shzt?: number | string | null
  /** The reviewer's opinion. */
  verifyOpnion?: string | null
  /** When it was last sent again, and by whom. */
  sendVerifyTime?: string | null
  sendVerifyUser?: string | null
  /** "1" published. */
  fbzt?: string | null
  /** What the village keeps: due, paid and open amounts, the day the account was closed, problems, user. */
  payableAmount?: Amount
  paidAmount?: Amount
  unpaidAmount?: Amount
  cancellationTime?: string | null
  problem?: string | null
  workUserName?: string | null
}

/** A resource on its way to the server, where an outline drawn anew travels as it is. */
export type ResourceDraft = Omit<VillageResource, 'id' | 'gemo'> & { gemo: string | object }

/** `search` finds number, name and holder. Codes joined by "," find any of them. */
type ResourceSearch = Page & {
  shzt?: string
  jypz?: string
  twolx?: string
  search?: string
}

/** The user's own resources. */
export const getOwnResources = get<Rows<VillageResource>, ResourceSearch>(
  '/portal/api/tVillageResourse/appPageList',
)
export const getResource = forOwner(
  getById<VillageResource | null>('/portal/api/tVillageResourse/'),
)
export const addResource = post<unknown, ResourceDraft>(
  '/portal/api/tVillageResourse/app/inputResourse',
)
export const saveResource = put<unknown, ResourceDraft & { id: string }>(
  '/portal/api/tVillageResourse',
)
export const deleteResource = removeById('/portal/api/tVillageResourse/')
