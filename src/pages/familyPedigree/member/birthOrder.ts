import type { Choice } from '@/components/form/choice'
import { chineseNumeral } from '@/utils/chineseNumeral'

/** Last place in the birth order, for a child whose own place is unknown. */
export const unknownBirthOrder = 21

const orderNumbers = Array.from({ length: unknownBirthOrder }, (_, index) => index + 1)
const ordinals: Record<number, string> = { 1: '长', 2: '次', [unknownBirthOrder]: '之' }

type Sort = number | string | null | undefined
const isDaughter = (sex: string) => sex !== '男'

/** Returns the choices for the place among siblings: 长子, 次女, 三子. */
export const birthOrders = (sex: string): Choice[] =>
  orderNumbers.map((place) => ({
    text: (ordinals[place] ?? chineseNumeral(place)) + (isDaughter(sex) ? '女' : '子'),
    value: String(place),
  }))

const getOrderLabel = (sex: string, sort: Sort) =>
  birthOrders(sex).find(({ value }) => value === String(sort))?.text ??
  (isDaughter(sex) ? '女儿' : '儿子')

interface Person {
  relation?: string
  sex: string
  sort?: Sort
}

/** Returns the label on the card of a member who was born into the clan. */
export function birthBadge({ relation, sex, sort }: Person) {
  if (relation === '始祖') return relation
  if (sort && !['男', '女'].includes(sex)) return ''
  return getOrderLabel(sex, sort)
}

/** Returns the relation of a member who may also have married into the clan. */
export const kinshipOf = ({ relation = '', sex, sort }: Person) =>
  relation === '始祖' || !sort ? relation : getOrderLabel(sex, sort)

/** Returns the birth order in a member's record, the same for sons and daughters: 老大, 老二. */
export function formatBirthOrder(sort: Sort) {
  const place = Number(sort)
  if (!orderNumbers.includes(place)) return '-'
  return `老${place === 1 ? '大' : chineseNumeral(place)}`
}
