import type { ClanMember, ClanTreeNode, Relation, Relative } from '@/api/village/pedigreeCalls'
import { unknownBirthOrder } from './birthOrder'

type Kin = Pick<ClanTreeNode, 'id' | 'parentId' | 'lastName' | 'sex' | 'children' | 'spouse'>

/** Member who gets a new relative: a person of the clan, or the spouse at `index`. */
export interface AddInfo extends Kin {
  familyId: string
  type: Relative
  addType: 'self' | 'spouse'
  index: number | ''
}

/**
 * Returns the data that the tree passes to the form. Children are reduced to their ids, because only their number
 * matters.
 */
export const addInfoFor = (
  familyId: string,
  type: Relative,
  { id, parentId, lastName, sex, children, spouse }: Kin,
  index: number | '',
): AddInfo => {
  const keepIds = (people: Kin['children']) =>
    people?.map((one) => ({ id: one.id }) as ClanTreeNode)
  return {
    familyId,
    type,
    index,
    id,
    parentId,
    lastName,
    sex,
    addType: index === '' ? 'self' : 'spouse',
    children: keepIds(children),
    spouse: keepIds(spouse),
  }
}

/** Derives sex, surname and birth order of the new member from the relative. */
export function deriveMemberFields({ type, sex, lastName, children }: AddInfo) {
  const isMan = ['father', 'brother', 'son'].includes(type) || (type === 'spouse' && sex === '女')
  const isChild = type === 'son' || type === 'daughter'
  return {
    sex: isMan ? '男' : '女',
    lastName: type === 'mother' || type === 'spouse' ? '' : (lastName ?? ''),
    sort: isChild ? Math.min((children?.length ?? 0) + 1, unknownBirthOrder) : '',
  } satisfies Partial<ClanMember>
}

/** Returns the new member's place in the tree, as the server expects it. */
export function relationTo(info: AddInfo | undefined): Relation {
  // -1 marks a person who isn't stored, so no member can be attached.
  if (!info?.id || info.parentId === -1) return {}
  const { type: parentRelation, addType, index, id, spouse } = info
  const parentId = addType === 'spouse' ? spouse?.[Number(index)]?.id : id
  return { parentRelation, parentId }
}
