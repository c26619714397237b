import type { DictItem } from '@/api/platform/dictionary'

/** Kinds of projects, by their codes, and the kinds of property that suit them. */
const suitable: Partial<Record<string, string[]>> = {
  xiuxiannongye: ['林权', '农村承包土地经营权'],
  nongyefuwu: ['农业类知识产权', '其他涉农产权'],
}

/** Codes of the property that suits a kind of project, joined by ","; nothing where none does. */
export const propertyFor = (project: string, kinds: DictItem[]) =>
  suitable[project] &&
  kinds
    .filter(({ label }) => suitable[project]?.includes(label))
    .map(({ dictCode }) => dictCode)
    .join()

/**
 * Asks for a region, then for the one around it, until something is found. Never for a whole province:
 * nobody starts a project so far from home.
 */
export async function findAround<Row>(
  path: string[],
  ask: (region: string) => Promise<Row[] | undefined>,
) {
  for (const region of path.slice(1).reverse()) {
    const found = await ask(region)
    if (!found || found.length) return found
  }
  return []
}
