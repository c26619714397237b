import { askedOnce } from '../client/askedOnce'
import { get, NoAnswer } from '../client/call'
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
export interface RegionBranch {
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
export const getRegionPath = get<RegionBranch | null, { code: string }>(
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
