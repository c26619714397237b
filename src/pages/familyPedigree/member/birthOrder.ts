import type { Choice } from '@/components/form/choice'
import { chineseNumeral } from '@/utils/chineseNumeral'

/** The last place, for a child whose own nobody knows. */
export const unnumbered = 21

const places = Array.from({ length: unnumbered }, (_, index) => index + 1)
const ordinals: Record<number, string> = { 1: '长', 2: '次', [unnumbered]: '之' }

type Sort = number | string | null | undefined
const isDaughter = (sex: string) => sex !== '男'

/** The place among brothers and sisters: 长子, 次女, 三子. */
export const birthOrders = (sex: string): Choice[] =>
  places.map((place) => ({
    text: (ordinals[place] ?? chineseNumeral(place)) + (isDaughter(sex) ? '女' : '子'),
    value: String(place),
  }))

const ofTable = (sex: string, sort: Sort) =>
  birthOrders(sex).find(({ value }) => value === String(sort))?.text ??
  (isDaughter(sex) ? '女儿' : '儿子')

interface Person {
  relation?: string
  sex: string
  sort?: Sort
}

/** What stands on the card of somebody born into the clan. */
export function birthBadge({ relation, sex, sort }: Person) {
  if (relation === '始祖') return relation
  if (sort && !['男', '女'].includes(sex)) return ''
  return ofTable(sex, sort)
}

/** How a person is called who may also have married into the clan. */
export const kinshipOf = ({ relation = '', sex, sort }: Person) =>
  relation === '始祖' || !sort ? relation : ofTable(sex, sort)

/** As a record tells it, whether son or daughter: 老大, 老二. */
export function placeInFamily(sort: Sort) {
  const place = Number(sort)
  if (!places.includes(place)) return '-'
  return `老${place === 1 ? '大' : chineseNumeral(place)}`
}
