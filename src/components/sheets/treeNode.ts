import type { Choice } from '../form/choice'

/** One entry of a tree to choose from. */
export interface TreeNode extends Choice {
  children?: TreeNode[]
}

/** All of them in the tree's own order, each before those below it. */
export const flatten = (nodes: TreeNode[]): TreeNode[] =>
  nodes.flatMap((node) => [node, ...flatten(node.children ?? [])])
