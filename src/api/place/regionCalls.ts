import { askedOnce } from '../client/askedOnce'
import { get, NoAnswer } from '../client/call'
import { type ApiReply, request } from '../client/request'

export interface RegionNode {
  /** 14 digits: 2, 4, 6, 9 or 12 significant ones by level, then zeros. */
  code: string
  name: string
  /** The names of the regions above, followed by the region's own. */
  fullname?: string
  /** 1 province, 2 city, 3 county, 4 town, 5 village. */
  level?: number
  /** The code in the format of the crop check. */
  zzhcCode?: string
  children?: RegionNode[]
}

/** A region and the regions above it. */
interface RegionBranch {
  /** Contains only the region itself. */
  data: RegionNode[]
  /** Codes of the regions above it, province first. */
  codeList: string[]
}

/** Names and codes of a region and those above it; lower levels are missing. */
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

/** A region as the services send it: strings and numbers are mixed up, and an empty list is null. */
interface SentRegion extends Pick<RegionNode, 'name' | 'fullname'> {
  code: Code
  level?: number | string
  zzhcCode?: Code
  children?: SentRegion[] | null
}
interface SentBranch {
  data: SentRegion[] | null
  codeList: Code[] | null
}

/** Inside the app, codes are strings. */
const textOf = (code: Code) => String(code ?? '')
const nodeOf = ({ code, level, zzhcCode, children, ...region }: SentRegion): RegionNode => ({
  ...region,
  code: textOf(code),
  level: Number(level) || undefined,
  zzhcCode: textOf(zzhcCode ?? null),
  children: children ? nodesOf(children) : undefined,
})
const nodesOf = (regions: SentRegion[]) => regions.map(nodeOf)
const branchOf = ({ data, codeList }: SentBranch): RegionBranch => ({
  data: nodesOf(data ?? []),
  codeList: (codeList ?? []).map(textOf),
})

const reading =
  <Sent, Data, Input>(
    ask: (input: Input) => Promise<ApiReply<Sent | null>>,
    read: (sent: Sent) => Data,
  ) =>
  async (input: Input): Promise<ApiReply<Data | null>> => {
    const { data, ...reply } = await ask(input)
    return { ...reply, data: data && read(data) }
  }

const getRegionsBelow = reading(
  get<SentRegion[] | null, { code?: string } | void>('/base/api/sysRegion/getNextByCode'),
  nodesOf,
)
/**
 * Returns the regions below a code, or the provinces without one. Cached: pickers request them often, and they hardly
 * change.
 */
export const getLowerRegions = (input?: { code?: string }) =>
  askedOnce(
    `regions ${input?.code ?? ''}`,
    () => getRegionsBelow(input),
    ({ data }) => !!data?.length,
  )
export const getRegion = reading(
  get<SentRegion | null, { code: string }>('/base/api/sysRegion/getDetail'),
  nodeOf,
)
export const getRegionPath = reading(
  get<SentBranch | null, { code: string }>('/base/api/sysRegion/getChildTreeByCode'),
  branchOf,
)
/** Regions whose name matches, as a flat list. */
export const findRegions = reading(
  get<SentRegion[] | null, { name: string }>('/base/api/sysRegion/getAllTreeList'),
  nodesOf,
)

/**
 * Returns the region code of an address, or undefined if the server can't find it. The reply is only the code; an
 * object means an error.
 */
export async function getRegionCodeOfAddress(input: { address: string }) {
  const path = '/base/api/sysRegion/getCodeByAddr'
  const body = await request<unknown>(path, input, 'get')
  if (typeof body === 'object' && body) throw new NoAnswer(`${path} gave no code`)
  return /^\d+$/.test(String(body)) ? String(body) : undefined
}

/** Returns region names by code. The reply is a plain object: any other key means an error. */
export async function getRegionNames(input: { codeList: string }) {
  const path = '/base/api/sysRegion/getAreaObjByCodeList'
  const body = await request<unknown>(path, input, 'get')
  if (typeof body !== 'object' || !body || !Object.keys(body).every((key) => /^\d+$/.test(key)))
    throw new NoAnswer(`${path} gave no names`)
  return body as Record<string, RegionNames | null | undefined>
}
