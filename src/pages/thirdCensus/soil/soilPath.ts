import {
  type SamplePoint,
  type SoilKind,
  soilLevels,
  type SoilNode,
} from '@/api/survey/soilCensusCalls'

/** Path to a soil class: one name per level, from the soil order down. A full path has four, the last a soil series. */
export type SoilPath = string[]

/** Returns the soil class of a record, without the empty levels at its end. */
export function soilPathOf(point: SamplePoint, kind: SoilKind): SoilPath {
  const names = soilLevels.map((level) => point[`${kind}${level}`]?.trim() ?? '')
  return names.slice(0, names.findLastIndex(Boolean) + 1)
}

export const soilFieldsOf = (kind: SoilKind, path: SoilPath): Partial<SamplePoint> =>
  Object.fromEntries(soilLevels.map((level, index) => [`${kind}${level}`, path[index] ?? '']))

export const formatSoil = (path: SoilPath) => path.filter(Boolean).join('_')

/** Returns the nodes along a path, as far as the tree contains them. */
function findNodesOnPath(tree: SoilNode[], path: SoilPath): SoilNode[] {
  const node = tree.find(({ name }) => name === path[0])
  return node ? [node, ...findNodesOnPath(node.children ?? [], path.slice(1))] : []
}

/** Returns the classes that can be chosen at a level, below the ones chosen at the levels above. */
export function soilsAt(tree: SoilNode[], path: SoilPath, level: number) {
  if (!level) return tree
  return findNodesOnPath(tree, path.slice(0, level))[level - 1]?.children ?? []
}

/** Returns the description of a soil series; undefined if the path isn't complete or the tree has no description. */
export const descriptionOf = (tree: SoilNode[], path: SoilPath) =>
  findNodesOnPath(tree, path)[soilLevels.length - 1]?.description || undefined
