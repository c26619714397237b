import { getRegionPath, getRegion } from '@/api/place/regionCalls'
import { getCensusRegion } from '@/api/survey/soilCensusCalls'

export interface ListRegion {
  regionCode: string
  regionName: string
}

const detailOf = async (code: string | null | undefined) =>
  code ? ((await getRegion({ code })).data ?? undefined) : undefined

/** The region that the user works in; nothing for one without. */
export async function getOwnRegion(): Promise<ListRegion | undefined> {
  const { code, data } = await getCensusRegion()
  const region = code === 200 ? await detailOf(data) : undefined
  return region && { regionCode: String(region.code), regionName: region.name }
}

/** Whether a region chosen earlier still narrows the user's own: it must lie inside. */
export async function liesWithin(chosen: ListRegion, own: ListRegion) {
  if (chosen.regionCode === own.regionCode) return false
  const { data } = await getRegionPath({ code: chosen.regionCode })
  return !!data?.codeList.map(String).includes(own.regionCode)
}
