import { askedOnce } from '../client/askedOnce'
import { call, get, NoAnswer, post, put } from '../client/call'
import { appConfig } from '../client/serverAddresses'
import { readDictionary } from './dictionary'
import type { Page } from '../client/paging'
import { request } from '../client/request'

export interface RegionNode {
  /** 14 digits: 2, 4, 6, 9 or 12 that count, by level, then zeros. */
  code: string
  name: string
  /** The name together with those of the regions above. */
  fullname?: string
  /** 1 province, 2 city, 3 county, 4 town, 5 village. */
  level?: number
  /** The code as the crop check's records write it. */
  zzhcCode?: string
  children?: RegionNode[]
}

/** A region with the way down to it. */
export interface RegionPath {
  /** Holds the region itself, alone. */
  data: RegionNode[]
  /** The regions above it, province first. */
  codeList: string[]
}

/** Names and codes of a region's levels; those below it are missing. */
export interface RegionNames {
  province?: string
  provinceCode?: string
  city?: string
  cityCode?: string
  /** The county. */
  country?: string
  countryCode?: string
  town?: string
  townCode?: string
  village?: string
  villageCode?: string
}

const getRegionsBelow = get<RegionNode[] | null, { code?: string } | void>(
  '/base/api/sysRegion/getNextByCode',
)
/** The regions below a code; without one, the provinces. Every picker walks them anew, and they hardly change. */
export const getLowerRegions = (input?: { code?: string }) =>
  askedOnce(
    `regions ${input?.code ?? ''}`,
    () => getRegionsBelow(input),
    ({ data }) => !!data?.length,
  )
export const getRegion = get<RegionNode | null, { code: string }>('/base/api/sysRegion/getDetail')
export const getRegionPath = get<RegionPath | null, { code: string }>(
  '/base/api/sysRegion/getChildTreeByCode',
)
/** All regions down to a level, as a tree. */
export const getRegionTree = get<RegionNode[] | null, { level: number }>(
  '/base/api/sysRegion/getByLevel',
)
/** Regions whose name matches, as a flat list. */
export const findRegions = get<RegionNode[] | null, { name: string }>(
  '/base/api/sysRegion/getAllTreeList',
)

/** The region code of a written address; nothing when the server can't place it. */
export async function getRegionCodeOfAddress(input: { address: string }) {
  // The body is the bare code, without an envelope.
  const body = await request<unknown>('/base/api/sysRegion/getCodeByAddr', input, 'get')
  const code = typeof body === 'string' || typeof body === 'number' ? String(body) : ''
  return /^\d+$/.test(code) ? code : undefined
}

/** The body is a record by region code, without an envelope. */
export async function getRegionNames(input: { codeList: string }) {
  const path = '/base/api/sysRegion/getAreaObjByCodeList'
  const body = await request<unknown>(path, input, 'get')
  if (typeof body !== 'object' || body === null) throw new NoAnswer(`${path} gave no record`)
  return body as Record<string, RegionNames>
}

export interface DictRow {
  id: string
  dictCode: string
  /** The shown text. */
  dictName: string
  children?: DictRow[]
}

export interface DictNode {
  /** The shown text. */
  title: string
  dictCode: string
  children?: DictNode[]
}

/** The same entries as `getDictList` of the dictionary module. */
export const getDictTreeList = (name: string) => readDictionary('/base/api/sys/dict/treeList', name)
export const getDictRows = get<DictRow[] | null, { dictType: string; parentId?: string }>(
  '/base/api/sys/dict/tree/list',
)
export const getDictNodes = (name: string) =>
  call<DictNode[] | null>('/base/api/sys/dict/sysdictByTree', { dictType: name }, 'get')
export const findDictionaries = get<unknown, Page & { dictName: string }>(
  '/base/api/sys/dict/getDictList',
)

export interface UserRecord {
  id: string
  realName: string
  cellphone: string
  /** The user's address. */
  location: string
}

/** The logged-in user, and the business entity that was asked for or is the current one. */
export interface ProfileSummary {
  headImg: string
  nickname: string
  cellphone: string
  /** The account's phone number. */
  ophone: string
  businessId: string
  businessName: string
  /** Certification of the entity: "0" under review, "1" passed, "2" rejected, else not certified. */
  shzt: string
}

export const getCurrentUser = () =>
  call<UserRecord>(`/base/api/sys/user/${appConfig.loginUserId()}`, {}, 'get')
export const getProfileSummary = get<ProfileSummary | null, { businessId?: string } | void>(
  '/brenu/api/tUserOwn/getNicknameAndPhoneAndImg',
)
export const updateNickname = put<unknown, { nickname: string }>(
  '/brenu/api/tUserOwn/updateNickname',
  ['nickname'],
)
export const logoutUser = post<{ cellphone?: string } | null>('/base/api/logout')
/** Not for showing the picture: that is `loadCaptcha`. */
export const captchaLetterCode = get<unknown, object>('/base/api/captchaLetterCode')
