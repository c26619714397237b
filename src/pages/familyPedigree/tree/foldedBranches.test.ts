import { expect, test } from 'vitest'
import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { findNewPerson, foldBranches, isWiderThanScreen, restoreFolds } from './foldedBranches'

const createPerson = (id: string, ...children: ClanTreeNode[]): ClanTreeNode => ({
  id,
  name: id,
  sex: '男',
  level: '',
  show: true,
  children,
})
const createClan = (...children: ClanTreeNode[]) => [
  createPerson(
    'founder',
    createPerson('son', ...children),
    createPerson('other', createPerson('nephew')),
  ),
]
const getShowStates = ([founder]: ClanTreeNode[]) =>
  [founder, ...(founder?.children ?? [])].map((node) => node?.show)

test("folds a wide tree below the founder's children; a reload opens only a branch with a new child", () => {
  const siblings = Array.from({ length: 6 }, (_, place) => createPerson(`child ${place}`))
  const tree = createClan(...siblings)
  expect([isWiderThanScreen(createClan()), isWiderThanScreen(tree)]).toEqual([false, true])
  foldBranches(tree)
  expect(getShowStates(tree)).toEqual([true, false, false])

  const grownTree = createClan(...siblings, createPerson('newborn'))
  restoreFolds(tree, grownTree)
  expect(getShowStates(grownTree)).toEqual([true, true, false])
  expect(findNewPerson(tree, grownTree)?.id).toBe('newborn')
})
