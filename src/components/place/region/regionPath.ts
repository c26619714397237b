import { getRegionNames, type RegionNames, type RegionNode } from '@/api/place/regionCalls'

/** The code is empty for "全部", which is the whole region above, and for an upper level that isn't shown. */
export type Region = Pick<RegionNode, 'code' | 'name'>

/** Path to a region, province first: the app's own format. `regionRecords.ts` converts it to others. */
export type RegionPath = Region[]

/** Names of the region levels. */
export const regionLevels = ['省份', '市/州', '区/县', '城镇/街道', '社区/道路']

/** Returns the lowest region that has a code; undefined for the whole country. */
const findDeepestRegion = (path: RegionPath) => path.findLast(({ code }) => code)

/** Returns the region code for records and most requests; empty for the whole country. */
export const codeOf = (path: RegionPath) => findDeepestRegion(path)?.code ?? ''

export const namesOf = (path: RegionPath) => path.map(({ name }) => name).filter(Boolean)

/** Whether a name identifies a place. Names such as "市辖区" only group the districts of a city. */
const isUsefulName = (name: string, index: number) =>
  !!name && name !== '全部' && name !== '市辖区' && !(name === '县' && index === 1)

/** Returns the last name in the path that identifies a place; `emptyText` if there is none. */
export const shortNameOf = (path: RegionPath, emptyText = '全国') =>
  path.findLast(({ name }, index) => isUsefulName(name, index))?.name ?? emptyText

/** Converts the server's record of region names to a path. */
const pathOfNames = (names: RegionNames): RegionPath =>
  (['province', 'city', 'country', 'town', 'village'] as const).flatMap((level) => {
    const code = names[`${level}Code`]
    return code ? { name: names[level] ?? '', code: String(code) } : []
  })

/** Loads the path to a region for display; empty if the request fails. */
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
