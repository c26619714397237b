import {
  type SamplePoint,
  type SoilKind,
  soilLevels,
  type SoilNode,
} from '@/api/survey/soilCensusCalls'

/** Names from the soil order down; a whole class has four. */
export type SoilPath = string[]

/** The class of a record, down to its last level. */
export function soilPathOf(point: SamplePoint, kind: SoilKind): SoilPath {
  const names = soilLevels.map((level) => point[`${kind}${level}`]?.trim() ?? '')
  return names.slice(0, names.findLastIndex(Boolean) + 1)
}

export const soilFieldsOf = (kind: SoilKind, path: SoilPath): Partial<SamplePoint> =>
  Object.fromEntries(soilLevels.map((level, index) => [`${kind}${level}`, path[index] ?? '']))

export const soilText = (path: SoilPath) => path.filter(Boolean).join('_')

/** The nodes along a path, as far as the tree knows them. */
function soilNodes(tree: SoilNode[], path: SoilPath): SoilNode[] {
  const node = tree.find(({ name }) => name === path[0])
  return node ? [node, ...soilNodes(node.children ?? [], path.slice(1))] : []
}

/** What can be chosen at a level, below what is chosen above it. */
export function soilsAt(tree: SoilNode[], path: SoilPath, level: number) {
  if (!level) return tree
  return soilNodes(tree, path.slice(0, level))[level - 1]?.children ?? []
}

/** Of a whole class; nothing where the tree doesn't tell. */
export const descriptionOf = (tree: SoilNode[], path: SoilPath) =>
  soilNodes(tree, path)[soilLevels.length - 1]?.description || undefined
