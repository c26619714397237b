import type { Choice } from '../form/choice'

/** One entry of a tree to choose from. */
export interface TreeNode extends Choice {
  children?: TreeNode[]
}

/** Returns all nodes of a tree as one list, each parent before its children. */
export const flattenTree = (nodes: TreeNode[]): TreeNode[] =>
  nodes.flatMap((node) => [node, ...flattenTree(node.children ?? [])])
