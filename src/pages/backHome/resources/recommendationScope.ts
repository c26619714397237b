import type { DictItem } from '@/api/platform/dictionary'

/** Kinds of property that suit a kind of project, by the project's code. */
const propertyByProject: Partial<Record<string, string[]>> = {
  xiuxiannongye: ['林权', '农村承包土地经营权'],
  nongyefuwu: ['农业类知识产权', '其他涉农产权'],
}

/** Returns the codes of the property that suits a kind of project, joined by ","; undefined if none does. */
export const propertyFor = (project: string, kinds: DictItem[]) =>
  propertyByProject[project] &&
  kinds
    .filter(({ label }) => propertyByProject[project]?.includes(label))
    .map(({ dictCode }) => dictCode)
    .join()

/**
 * Searches a region, then its parent regions until something is found, but never a whole province: that is too far from
 * home for a project.
 */
export async function findAround<Row>(
  path: string[],
  ask: (region: string) => Promise<Row[] | undefined>,
) {
  for (const region of path.slice(1).reverse()) {
    const rows = await ask(region)
    if (!rows || rows.length) return rows
  }
  return []
}
