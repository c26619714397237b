import type { Region, RegionPath } from './regionPath'

// Converts a region path to and from the formats that `components/agreed` uses and that phones may have stored.

const filterLevels = ['province', 'city', 'area', 'town', 'village'] as const

/** Name and code of each level, empty if none was chosen. */
export type AddressData = Record<`${(typeof filterLevels)[number]}${'Name' | 'Code'}`, string>

export const addressDataOf = (path: RegionPath) =>
  Object.fromEntries(
    filterLevels.flatMap((level, index) => [
      [`${level}Name`, path[index]?.name ?? ''],
      [`${level}Code`, path[index]?.code ?? ''],
    ]),
  ) as AddressData

export function pathOfAddressData(data: Partial<AddressData> = {}): RegionPath {
  const path = filterLevels.map((level) => ({
    name: data[`${level}Name`] ?? '',
    code: data[`${level}Code`] ?? '',
  }))
  return path.slice(0, path.findLastIndex(({ name }) => name) + 1)
}

/** Province, city and county (`area`) of an address. */
export type AddressRegion = Record<
  'province' | 'provinceCode' | 'city' | 'cityCode' | 'area' | 'areaCode',
  string
>

/** Address down to the town (`street`) and village (`community`). */
export type StreetAddress = AddressRegion &
  Record<'street' | 'streetCode' | 'community' | 'communityCode', string>

const addressLevels = ['province', 'city', 'area', 'street', 'community'] as const

const addressOf = (path: RegionPath, depth: number) =>
  Object.fromEntries(
    addressLevels.slice(0, depth).flatMap((level, index) => [
      [level, path[index]?.name ?? ''],
      [`${level}Code`, path[index]?.code ?? ''],
    ]),
  )

export const addressRecordOf = (path: RegionPath) => addressOf(path, 3) as AddressRegion
export const streetAddressOf = (path: RegionPath) => addressOf(path, 5) as StreetAddress

export const pathOfAddress = (address: Partial<StreetAddress> = {}): RegionPath =>
  addressLevels.flatMap((level): Region[] => {
    const code = address[`${level}Code`]
    // Stored codes may be numbers.
    return code ? [{ name: address[level] ?? '', code: String(code) }] : []
  })
