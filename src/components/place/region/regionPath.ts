import { getRegionNames, type RegionNames, type RegionNode } from '@/api/place/regionCalls'

/** Without a code it is "全部", the whole of the region above, or a level above that nobody has to name. */
export type Region = Pick<RegionNode, 'code' | 'name'>

/** A region with those around it, province first. Everything inside the app keeps regions like this. */
export type RegionPath = Region[]

/** What the levels are called. */
export const regionLevels = ['省份', '市/州', '区/县', '城镇/街道', '社区/道路']

/** The region itself; nothing for the whole country. */
const deepest = (path: RegionPath) => path.findLast(({ code }) => code)

/** What most calls filter by, and records hold; empty for the whole country. */
export const codeOf = (path: RegionPath) => deepest(path)?.code ?? ''

export const namesOf = (path: RegionPath) => path.map(({ name }) => name).filter(Boolean)

/** A city's districts hang under a level that is no place: its name says nothing to the user. */
const tells = (name: string, index: number) =>
  !!name && name !== '全部' && name !== '市辖区' && !(name === '县' && index === 1)

/** The name of the region alone. */
export const captionOf = (path: RegionPath, nothingChosen = '全国') =>
  path.findLast(({ name }, index) => tells(name, index))?.name ?? nothingChosen

/** The server's record of a region's names. */
const pathOfNames = (names: RegionNames): RegionPath =>
  (['province', 'city', 'country', 'town', 'village'] as const).flatMap((level) => {
    const code = names[`${level}Code`]
    return code ? { name: names[level] ?? '', code: String(code) } : []
  })

/** For texts alone: empty while nobody can tell. */
export const pathToShow = (code: string) =>
  pathOfCode(code).catch((error: unknown): RegionPath => {
    console.warn('获取数据失败', error)
    return []
  })

/** The way down to a region; empty where the server doesn't know it. */
export async function pathOfCode(code: string) {
  if (!code) return []
  return pathOfNames((await getRegionNames({ codeList: code }))[code] ?? {})
}
