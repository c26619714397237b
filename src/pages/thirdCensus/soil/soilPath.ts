import {
  type SamplePoint,
  type SoilKind,
  soilLevels,
  type SoilNode,
} from '@/api/survey/soilCensusCalls'

/** Names from the soil order down. A complete class has four. */
export type SoilPath = string[]

/** Returns the soil class of a record, without the empty levels at its end. */
export function soilPathOf(point: SamplePoint, kind: SoilKind): SoilPath {
  const names = soilLevels.map((level) => point[`${kind}${level}`]?.trim() ?? '')
  return names.slice(0, names.findLastIndex(Boolean) + 1)
}

export const soilFieldsOf = (kind: SoilKind, path: SoilPath): Partial<SamplePoint> =>
  Object.fromEntries(soilLevels.map((level, index) => [`${kind}${level}`, path[index] ?? '']))

export const soilText = (path: SoilPath) => path.filter(Boolean).join('_')

/** Returns the nodes along a path, as far as the tree contains them. */
function soilNodes(tree: SoilNode[], path: SoilPath): SoilNode[] {
  const node = tree.find(({ name }) => name === path[0])
  return node ? [node, ...soilNodes(node.children ?? [], path.slice(1))] : []
}

/** Returns the options at a level, given the choices above it. */
export function soilsAt(tree: SoilNode[], path: SoilPath, level: number) {
  if (!level) return tree
  return soilNodes(tree, path.slice(0, level))[level - 1]?.children ?? []
}

/** Returns the description of a complete class; undefined if the tree has none. */
export const descriptionOf = (tree: SoilNode[], path: SoilPath) =>
  soilNodes(tree, path)[soilLevels.length - 1]?.description || undefined
