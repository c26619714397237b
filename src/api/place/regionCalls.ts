import { get, NoResponseError } from '../client/call'
import { type ApiReply, request } from '../client/request'
import { shareRequest } from '../client/shareRequest'

export interface RegionNode {
  /** 14 digits: the first 2, 4, 6, 9 or 12 identify the region, depending on its level; the others are zeros. */
  code: string
  name: string
  /** Full name: the parent regions' names, then the region's own. */
  fullname?: string
  /** 1 province, 2 city, 3 county, 4 town, 5 village. */
  level?: number
  /** Code of the region in the crop check. */
  zzhcCode?: string
  children?: RegionNode[]
}

/** A region, and the codes of the regions that contain it. */
interface RegionBranch {
  /** Contains only the region itself. */
  data: RegionNode[]
  /** Codes of the regions that contain the region, province first. */
  codeList: string[]
}

/** Names and codes of a region and of the regions that contain it. Levels below the region are missing. */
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

type Code = string | number | null

/** A region as the server sends it: codes and levels may be numbers, and empty lists may be null. */
interface RawRegion extends Pick<RegionNode, 'name' | 'fullname'> {
  code: Code
  level?: number | string
  zzhcCode?: Code
  children?: RawRegion[] | null
}
interface RawBranch {
  data: RawRegion[] | null
  codeList: Code[] | null
}

/** The server sends codes as strings or numbers, but the app uses only strings. */
const codeToString = (code: Code) => String(code ?? '')
const toRegionNode = ({ code, level, zzhcCode, children, ...region }: RawRegion): RegionNode => ({
  ...region,
  code: codeToString(code),
  level: Number(level) || undefined,
  zzhcCode: codeToString(zzhcCode ?? null),
  children: children ? toRegionNodes(children) : undefined,
})
const toRegionNodes = (regions: RawRegion[]) => regions.map(toRegionNode)
const toRegionBranch = ({ data, codeList }: RawBranch): RegionBranch => ({
  data: toRegionNodes(data ?? []),
  codeList: (codeList ?? []).map(codeToString),
})

const withConvertedData =
  <RawData, Data, Input>(
    sendRequest: (input: Input) => Promise<ApiReply<RawData | null>>,
    convert: (rawData: RawData) => Data,
  ) =>
  async (input: Input): Promise<ApiReply<Data | null>> => {
    const { data, ...reply } = await sendRequest(input)
    return { ...reply, data: data && convert(data) }
  }

const getRegionsBelow = withConvertedData(
  get<RawRegion[] | null, { code?: string } | void>('/base/api/sysRegion/getNextByCode'),
  toRegionNodes,
)
/**
 * Returns the regions below a code; without one, the provinces. Cached: pickers request them often, and they rarely
 * change.
 */
export const getLowerRegions = (input?: { code?: string }) =>
  shareRequest(
    `regions ${input?.code ?? ''}`,
    () => getRegionsBelow(input),
    ({ data }) => !!data?.length,
  )
export const getRegion = withConvertedData(
  get<RawRegion | null, { code: string }>('/base/api/sysRegion/getDetail'),
  toRegionNode,
)
export const getRegionPath = withConvertedData(
  get<RawBranch | null, { code: string }>('/base/api/sysRegion/getChildTreeByCode'),
  toRegionBranch,
)
/** Finds regions by name and returns them as a flat list. */
export const findRegions = withConvertedData(
  get<RawRegion[] | null, { name: string }>('/base/api/sysRegion/getAllTreeList'),
  toRegionNodes,
)

/**
 * Returns an address's region code. If none is found, returns undefined, or throws if the response is empty. The
 * response body is the bare code; an object means an error.
 */
export async function getRegionCodeOfAddress(input: { address: string }) {
  const path = '/base/api/sysRegion/getCodeByAddr'
  const body = await request<unknown>(path, input, 'get')
  if (typeof body === 'object' && body) throw new NoResponseError(`${path} gave no code`)
  return /^\d+$/.test(String(body)) ? String(body) : undefined
}

/** Returns region names, keyed by region code. A key that isn't a number means that the response is an error. */
export async function getRegionNames(input: { codeList: string }) {
  const path = '/base/api/sysRegion/getAreaObjByCodeList'
  const body = await request<unknown>(path, input, 'get')
  if (typeof body !== 'object' || !body || !Object.keys(body).every((key) => /^\d+$/.test(key)))
    throw new NoResponseError(`${path} gave no names`)
  return body as Record<string, RegionNames | null | undefined>
}
