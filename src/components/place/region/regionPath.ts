import { getRegionNames, type RegionNames, type RegionNode } from '@/api/place/regionCalls'

/** Without a code: "全部" (the whole region above), or a higher level that needs no name. */
export type Region = Pick<RegionNode, 'code' | 'name'>

/** Path to a region, province first. The whole app uses this format. */
export type RegionPath = Region[]

/** Names of the region levels. */
export const regionLevels = ['省份', '市/州', '区/县', '城镇/街道', '社区/道路']

/** Returns the last region with a code; undefined for the whole country. */
const deepestRegion = (path: RegionPath) => path.findLast(({ code }) => code)

/** Returns the region code for records and most requests; empty for the whole country. */
export const codeOf = (path: RegionPath) => deepestRegion(path)?.code ?? ''

export const namesOf = (path: RegionPath) => path.map(({ name }) => name).filter(Boolean)

/** Whether a name is useful to the user. A city's districts belong to a level such as "市辖区", which is no place. */
const isUsefulName = (name: string, index: number) =>
  !!name && name !== '全部' && name !== '市辖区' && !(name === '县' && index === 1)

/** Returns the region's name without the levels above. */
export const captionOf = (path: RegionPath, nothingChosen = '全国') =>
  path.findLast(({ name }, index) => isUsefulName(name, index))?.name ?? nothingChosen

/** Converts the server's record of region names to a path. */
const pathOfNames = (names: RegionNames): RegionPath =>
  (['province', 'city', 'country', 'town', 'village'] as const).flatMap((level) => {
    const code = names[`${level}Code`]
    return code ? { name: names[level] ?? '', code: String(code) } : []
  })

/** Region path for display: empty if the request fails. */
export const loadPathOrEmpty = (code: string) =>
  loadRegionPath(code).catch((error: unknown): RegionPath => {
    console.warn('获取数据失败', error)
    return []
  })

/** Loads the path to a region; empty if the server doesn't know the code. */
export async function loadRegionPath(code: string) {
  if (!code) return []
  return pathOfNames((await getRegionNames({ codeList: code }))[code] ?? {})
}
