import { getRegion, getRegionPath } from '@/api/place/regionCalls'
import { getCensusRegion } from '@/api/survey/soilCensusCalls'

export interface ListRegion {
  regionCode: string
  regionName: string
}

/** Returns the code of the region where the user works for the census; undefined if there is none. */
export async function getOwnRegionCode() {
  const { code, data } = await getCensusRegion()
  if (code !== 200) throw new Error("The request for the user's census region failed")
  return data ? String(data) : undefined
}

export const getRegionName = async (code: string) => (await getRegion({ code })).data?.name ?? ''

/** Returns the codes of all regions that contain the given one. */
export async function getAncestorCodes(code: string) {
  const { data } = await getRegionPath({ code })
  return data?.codeList ?? []
}
