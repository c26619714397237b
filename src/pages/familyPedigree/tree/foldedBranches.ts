import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { layTree } from './clanTreeLayout'
import { startScale } from './treeViewport'

/** Whether the drawing is wider than the screen (750 units) at the initial scale. */
export const isWide = (tree: ClanTreeNode[]) => layTree(tree).width * startScale > 750

/** Folds all branches below the first people and their children, who would otherwise be screens apart. */
export function foldBranches(tree: ClanTreeNode[]) {
  const fold = ({ children }: ClanTreeNode) =>
    children?.forEach((child) => {
      child.show = false
      fold(child)
    })
  tree.forEach(fold)
}

/** Restores the folded branches after a reload. A branch with new children is opened. */
export function keepFolds(before: ClanTreeNode[], after: ClanTreeNode[]) {
  const known = new Map<ClanTreeNode['id'], ClanTreeNode>()
  const learn = (node: ClanTreeNode) => {
    known.set(node.id, node)
    node.children?.forEach(learn)
  }
  const keep = (node: ClanTreeNode) => {
    const old = known.get(node.id)
    const hasGrown = (node.children?.length ?? 0) > (old?.children?.length ?? 0)
    if (old) node.show = old.show || hasGrown
    node.children?.forEach(keep)
  }
  before.forEach(learn)
  after.forEach(keep)
}
