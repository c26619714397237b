import { getRegionNames } from '@/api/place/regionCalls'

/** The names of a region and of those around it, province first; empty while nobody can tell them. */
export async function regionText(xzqh: string) {
  if (!xzqh) return ''
  try {
    const names = (await getRegionNames({ codeList: xzqh }))[xzqh]
    return [names?.province, names?.city, names?.country, names?.town, names?.village]
      .filter(Boolean)
      .join('-')
  } catch (error) {
    console.warn('获取数据失败', error)
    return ''
  }
}
