import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { layTree } from './clanTreeLayout'
import { startScale } from './treeViewport'

/** Whether the drawing is wider than a screen's 750 units when it opens. */
export const isWide = (tree: ClanTreeNode[]) => layTree(tree).width * startScale > 750

/** Leaves the first people and their children: with all that hangs below them they would stand screens apart. */
export function foldBranches(tree: ClanTreeNode[]) {
  const fold = ({ children }: ClanTreeNode) =>
    children?.forEach((child) => {
      child.show = false
      fold(child)
    })
  tree.forEach(fold)
}

/** A tree that was loaded again looks as its user left it; a branch that has grown is open. */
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
