import type { DictItem } from '@/api/platform/dictionary'

/** Labels of the kinds of property that suit a project, by the code of the project's kind. */
const propertyByProject: Partial<Record<string, string[]>> = {
  xiuxiannongye: ['林权', '农村承包土地经营权'],
  nongyefuwu: ['农业类知识产权', '其他涉农产权'],
}

/**
 * Returns the codes of the kinds of property that suit a project, joined by ","; undefined if none does, and empty if
 * `kinds` doesn't contain them.
 */
export const getSuitableProperty = (project: string, kinds: DictItem[]) =>
  propertyByProject[project] &&
  kinds
    .filter(({ label }) => propertyByProject[project]?.includes(label))
    .map(({ dictCode }) => dictCode)
    .join()

/**
 * Searches the last region of `path`, then its parent regions, until rows are found. Never searches a whole province,
 * because most of it is too far from home for a project. Returns undefined if a request fails.
 */
export async function findAround<Row>(
  path: string[],
  loadRows: (region: string) => Promise<Row[] | undefined>,
) {
  for (const region of path.slice(1).reverse()) {
    const rows = await loadRows(region)
    if (!rows || rows.length) return rows
  }
  return []
}
