import type { Choice } from '@/components/form/choice'
import { toChineseNumeral } from '@/utils/toChineseNumeral'

/** Value for a child whose place in the birth order is unknown. Known places are 1 to 20. */
export const unknownBirthOrder = 21

const orderNumbers = Array.from({ length: unknownBirthOrder }, (_, index) => index + 1)
const ordinals: Record<number, string> = { 1: '长', 2: '次', [unknownBirthOrder]: '之' }

type BirthOrder = number | string | null | undefined
const isDaughter = (sex: string) => sex !== '男'

/** Returns the choices for a member's place in the birth order, such as 长子 for a son or 次女 for a daughter. */
export const getBirthOrderChoices = (sex: string): Choice[] =>
  orderNumbers.map((place) => ({
    text: (ordinals[place] ?? toChineseNumeral(place)) + (isDaughter(sex) ? '女' : '子'),
    value: String(place),
  }))

const getOrderLabel = (sex: string, sort: BirthOrder) =>
  getBirthOrderChoices(sex).find(({ value }) => value === String(sort))?.text ??
  (isDaughter(sex) ? '女儿' : '儿子')

interface Person {
  relation?: string
  sex: string
  sort?: BirthOrder
}

/** Returns the label on the tree card of a member who was born into the clan. */
export function getBirthBadge({ relation, sex, sort }: Person) {
  if (relation === '始祖') return relation
  if (sort && !['男', '女'].includes(sex)) return ''
  return getOrderLabel(sex, sort)
}

/** Returns the kinship label of a member who was born or has married into the clan. */
export const kinshipOf = ({ relation = '', sex, sort }: Person) =>
  relation === '始祖' || !sort ? relation : getOrderLabel(sex, sort)

/** Formats the birth order for a member's page, in the same way for sons and daughters: 老大, 老二. */
export function formatBirthOrder(sort: BirthOrder) {
  const place = Number(sort)
  if (!orderNumbers.includes(place)) return '-'
  return `老${place === 1 ? '大' : toChineseNumeral(place)}`
}
