import { expect, test } from 'vitest'
import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { foldBranches, isWide, restoreFolds } from './foldedBranches'

const person = (id: string, ...children: ClanTreeNode[]): ClanTreeNode => ({
  id,
  name: id,
  sex: '男',
  level: '',
  show: true,
  children,
})
const clan = (...children: ClanTreeNode[]) => [
  person('founder', person('son', ...children), person('other', person('nephew'))),
]
const shown = ([founder]: ClanTreeNode[]) =>
  [founder, ...(founder?.children ?? [])].map((node) => node?.show)

test("folds a wide tree below the founder's children; a reload opens only a branch with a new child", () => {
  const many = Array.from({ length: 6 }, (_, place) => person(`child ${place}`))
  const tree = clan(...many)
  expect([isWide(clan()), isWide(tree)]).toEqual([false, true])
  foldBranches(tree)
  expect(shown(tree)).toEqual([true, false, false])

  const grown = clan(...many, person('newborn'))
  restoreFolds(tree, grown)
  expect(shown(grown)).toEqual([true, true, false])
})
