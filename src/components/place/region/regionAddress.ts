/*
 * Converts between a region path, which runs from the province down, and the flat name and code
 * fields of an address. Each level that a path lacks becomes empty strings.
 */
import type { RegionChoice } from './useRegionWalk'

/** The region of an address, as forms keep it; empty where none was chosen. */
export interface Address {
  province: string
  provinceCode: string
  city: string
  cityCode: string
  /** The county. */
  area: string
  areaCode: string
}

export interface StreetAddress extends Address {
  /** The town. */
  street: string
  streetCode: string
  /** The village. */
  community: string
  communityCode: string
}

export function addressOf([province, city, area]: RegionChoice[]): Address {
  return {
    province: province?.name ?? '',
    provinceCode: province?.code ?? '',
    city: city?.name ?? '',
    cityCode: city?.code ?? '',
    area: area?.name ?? '',
    areaCode: area?.code ?? '',
  }
}

export function streetAddressOf(path: RegionChoice[]): StreetAddress {
  const [, , , street, community] = path
  return {
    ...addressOf(path),
    street: street?.name ?? '',
    streetCode: street?.code ?? '',
    community: community?.name ?? '',
    communityCode: community?.code ?? '',
  }
}

/**
 * Reads down to the county only. A level without a code is dropped even if it has a name, and
 * those below it move up, so positions in the path match the levels only if no upper code is
 * missing.
 */
export const pathOfAddress = (address: Partial<Address> = {}): RegionChoice[] =>
  (['province', 'city', 'area'] as const).flatMap((level) => {
    const code = address[`${level}Code`]
    return code ? { name: address[level] ?? '', code } : []
  })
