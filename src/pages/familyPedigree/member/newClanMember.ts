import type { ClanMember, ClanTreeNode, Relation, Relative } from '@/api/village/pedigreeCalls'
import { unnumbered } from './birthOrder'

type Kin = Pick<ClanTreeNode, 'id' | 'parentId' | 'lastName' | 'sex' | 'children' | 'spouse'>

/** Who gets a new relative: somebody of the clan, or the spouse at `index`. */
export interface AddInfo extends Kin {
  familyId: string
  type: Relative
  addType: 'self' | 'spouse'
  index: number | ''
}

/** What the tree hands to the form. Of the children their number counts, not what hangs below them. */
export const addInfoFor = (
  familyId: string,
  type: Relative,
  { id, parentId, lastName, sex, children, spouse }: Kin,
  index: number | '',
): AddInfo => {
  const named = (people: Kin['children']) => people?.map((one) => ({ id: one.id }) as ClanTreeNode)
  return {
    familyId,
    type,
    index,
    id,
    parentId,
    lastName,
    sex,
    addType: index === '' ? 'self' : 'spouse',
    children: named(children),
    spouse: named(spouse),
  }
}

/** What follows for the new member from whom he belongs to. */
export function particularsFrom({ type, sex, lastName, children }: AddInfo) {
  const isMan = ['father', 'brother', 'son'].includes(type) || (type === 'spouse' && sex === '女')
  const isChild = type === 'son' || type === 'daughter'
  return {
    sex: isMan ? '男' : '女',
    lastName: type === 'mother' || type === 'spouse' ? '' : (lastName ?? ''),
    sort: isChild ? Math.min((children?.length ?? 0) + 1, unnumbered) : '',
  } satisfies Partial<ClanMember>
}

/** How the server is told where the new member belongs. */
export function relationTo(info: AddInfo | undefined): Relation {
  // -1 marks a person who is not stored: nobody can hang on him.
  if (!info?.id || info.parentId === -1) return {}
  const { type: parentRelation, addType, index, id, spouse } = info
  const parentId = addType === 'spouse' ? spouse?.[Number(index)]?.id : id
  return { parentRelation, parentId }
}
