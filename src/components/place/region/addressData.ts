import type { RegionChoice } from './useRegionWalk'

const levels = ['province', 'city', 'area', 'town', 'village'] as const

/** A region as list pages keep it: each level's name and code, empty where none was chosen. */
export type AddressData = Record<`${(typeof levels)[number]}${'Name' | 'Code'}`, string>

export type RegionPath = (RegionChoice | undefined)[]

export const addressDataOf = (path: RegionPath) =>
  Object.fromEntries(
    levels.flatMap((level, index) => [
      [`${level}Name`, path[index]?.name ?? ''],
      [`${level}Code`, path[index]?.code ?? ''],
    ]),
  ) as AddressData

export const pathOf = (data: Partial<AddressData>): RegionPath =>
  levels.map((level) => {
    const name = data[`${level}Name`]
    return name ? { name, code: data[`${level}Code`] ?? '' } : undefined
  })

/** The region that a record selects, by its code; empty for the whole country. */
export const deepestCode = (data: Partial<AddressData>) =>
  pathOf(data).findLast((choice) => choice?.code)?.code ?? ''

/** A city's districts hang under a level that is no place: its name says nothing to the user. */
const tells = (name: string, index: number) =>
  name !== '全部' && name !== '市辖区' && !(name === '县' && index === 1)

/** The name of the deepest chosen region. */
export const captionOf = (path: RegionPath, nothingChosen = '全国') =>
  path.findLast((choice, index) => choice && tells(choice.name, index))?.name ?? nothingChosen
