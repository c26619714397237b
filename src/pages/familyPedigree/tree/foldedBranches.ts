import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { layoutTree } from './clanTreeLayout'
import { listPeople } from './findPerson'
import { defaultScale } from './treeViewport'

/** Whether the drawing is wider than a phone's screen (750 units) at the default scale. */
export const isWiderThanScreen = (tree: ClanTreeNode[]) =>
  layoutTree(tree).width * defaultScale > 750

/** Folds all branches below the founders' children. Otherwise, these children could be several screens apart. */
export function foldBranches(tree: ClanTreeNode[]) {
  const fold = ({ children }: ClanTreeNode) =>
    children?.forEach((child) => {
      child.show = false
      fold(child)
    })
  tree.forEach(fold)
}

/** Folds the same branches as before a reload, but opens a branch that has more children now. */
export function restoreFolds(previousTree: ClanTreeNode[], newTree: ClanTreeNode[]) {
  const nodesById = new Map<ClanTreeNode['id'], ClanTreeNode>()
  const collectNode = (node: ClanTreeNode) => {
    nodesById.set(node.id, node)
    node.children?.forEach(collectNode)
  }
  const restoreNode = (node: ClanTreeNode) => {
    const previousNode = nodesById.get(node.id)
    const hasGrown = (node.children?.length ?? 0) > (previousNode?.children?.length ?? 0)
    if (previousNode) node.show = previousNode.show || hasGrown
    node.children?.forEach(restoreNode)
  }
  previousTree.forEach(collectNode)
  newTree.forEach(restoreNode)
}

/** Returns the first blood relative who was added between two loads of a tree. */
export function findNewPerson(previousTree: ClanTreeNode[], newTree: ClanTreeNode[]) {
  const previousIds = new Set(listPeople(previousTree).map(({ id }) => id))
  return listPeople(newTree).find(({ id }) => !previousIds.has(id))
}
