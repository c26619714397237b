import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { isSameId } from '@/utils/isSameId'

/** Returns all blood relatives in a tree. */
export const listPeople = (tree: ClanTreeNode[]): ClanTreeNode[] =>
  tree.flatMap((node) => [node, ...listPeople(node.children ?? [])])

export const findPerson = (tree: ClanTreeNode[], id: ClanTreeNode['id']) =>
  listPeople(tree).find((node) => isSameId(node.id, id))
