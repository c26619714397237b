/*
 * Looks up the region levels of an applicant's home by code, and reduces such an address to its
 * names or its most detailed code. An empty code or a failed request gives the empty address
 * instead of an error.
 */
import { getRegionNames } from '@/api/place/regionCalls'
import { type StreetAddress, streetAddressOf } from '@/components/place/region/regionAddress'

/**
 * Shared by all callers that get an empty address, so it must not be changed in place.
 */
export const noHome = streetAddressOf([])

/** Names of a region's levels, for an applicant's home; empty where they can't be found. */
export async function homeOf(code: string): Promise<StreetAddress> {
  if (!code) return noHome
  try {
    // The reply is keyed by region code. A code without an entry leaves each level empty.
    const names = (await getRegionNames({ codeList: code }))[code] ?? {}
    return {
      province: names.province ?? '',
      provinceCode: names.provinceCode ?? '',
      city: names.city ?? '',
      cityCode: names.cityCode ?? '',
      area: names.country ?? '',
      areaCode: names.countryCode ?? '',
      street: names.town ?? '',
      streetCode: names.townCode ?? '',
      community: names.village ?? '',
      communityCode: names.villageCode ?? '',
    }
  } catch (cause) {
    console.warn('获取数据失败', cause)
    return noHome
  }
}

export const homeNames = ({ province, city, area, street, community }: StreetAddress) =>
  [province, city, area, street, community].filter(Boolean)

/**
 * Takes the lowest level that has a code: if only the province "43" and the city "4301" are set,
 * returns "4301".
 */
export const homeCode = (home: StreetAddress) =>
  home.communityCode || home.streetCode || home.areaCode || home.cityCode || home.provinceCode
