import type { ClanMember, ClanTreeNode, Relation, Relative } from '@/api/village/pedigreeCalls'
import { unknownBirthOrder } from './birthOrder'

type RelativeFields = Pick<
  ClanTreeNode,
  'id' | 'parentId' | 'lastName' | 'sex' | 'children' | 'spouse'
>

/** Member born into the clan. A relative is added to this member or, if `index` isn't "", to the spouse at `index`. */
export interface AddInfo extends RelativeFields {
  familyId: string
  type: Relative
  addType: 'self' | 'spouse'
  index: number | ''
}

/**
 * Returns the data that the tree passes to the form. Children and spouses are reduced to their ids and birth order,
 * because the form needs no other field.
 */
export const addInfoFor = (
  familyId: string,
  type: Relative,
  { id, parentId, lastName, sex, children, spouse }: RelativeFields,
  index: number | '',
): AddInfo => {
  const reduce = (people: RelativeFields['children']) =>
    people?.map((person) => ({ id: person.id, sort: person.sort }) as ClanTreeNode)
  return {
    familyId,
    type,
    index,
    id,
    parentId,
    lastName,
    sex,
    addType: index === '' ? 'self' : 'spouse',
    children: reduce(children),
    spouse: reduce(spouse),
  }
}

/**
 * Returns the place of a new child after all others or, if another child has this place, the first free one: after a
 * deletion, the others keep their places.
 */
function findBirthOrder(children: ClanTreeNode[]) {
  const takenPlaces = children.map(({ sort }) => Number(sort))
  const possiblePlaces = [children.length + 1, ...children.map((_, index) => index + 1)]
  const freePlace = possiblePlaces.find((place) => !takenPlaces.includes(place))!
  return Math.min(freePlace, unknownBirthOrder)
}

/** Derives the new member's sex, surname and birth order from the existing member. */
export function deriveMemberFields({ type, sex, lastName, children }: AddInfo) {
  const isMan = ['father', 'brother', 'son'].includes(type) || (type === 'spouse' && sex === '女')
  const isChild = type === 'son' || type === 'daughter'
  return {
    sex: isMan ? '男' : '女',
    lastName: type === 'mother' || type === 'spouse' ? '' : (lastName ?? ''),
    sort: isChild ? findBirthOrder(children ?? []) : '',
  } satisfies Partial<ClanMember>
}

/** Returns how the new member is related to the existing one, in the form that the server expects. */
export function deriveRelation(info: AddInfo | undefined): Relation {
  // A `parentId` of -1 marks a person who isn't stored, so the new member can't be linked to this person.
  if (!info?.id || info.parentId === -1) return {}
  const { type: parentRelation, addType, index, id, spouse } = info
  const relativeId = addType === 'spouse' ? spouse?.[Number(index)]?.id : id
  return { parentRelation, parentId: relativeId }
}
