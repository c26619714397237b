import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { layoutTree } from './clanTreeLayout'
import { startScale } from './treeViewport'

/** Whether the drawing is wider than the screen (750 units) at the initial scale. */
export const isWide = (tree: ClanTreeNode[]) => layoutTree(tree).width * startScale > 750

/** Folds all branches below the founders' children, who would otherwise be screens apart. */
export function foldBranches(tree: ClanTreeNode[]) {
  const fold = ({ children }: ClanTreeNode) =>
    children?.forEach((child) => {
      child.show = false
      fold(child)
    })
  tree.forEach(fold)
}

/** Restores the folded branches after a reload. A branch with new children is opened. */
export function restoreFolds(before: ClanTreeNode[], after: ClanTreeNode[]) {
  const nodesById = new Map<ClanTreeNode['id'], ClanTreeNode>()
  const collectNode = (node: ClanTreeNode) => {
    nodesById.set(node.id, node)
    node.children?.forEach(collectNode)
  }
  const restoreNode = (node: ClanTreeNode) => {
    const old = nodesById.get(node.id)
    const hasGrown = (node.children?.length ?? 0) > (old?.children?.length ?? 0)
    if (old) node.show = old.show || hasGrown
    node.children?.forEach(restoreNode)
  }
  before.forEach(collectNode)
  after.forEach(restoreNode)
}
