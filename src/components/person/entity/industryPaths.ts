import type { DictItem } from '@/api/platform/dictionary'
import { readRecord } from '@/app/pageLink'

type Industry = Pick<DictItem, 'dictCode' | 'label'> & { children?: Industry[] }

/** Each level adds two characters to the code of the one above. */
const codeLengths = [2, 4, 6]

/**
 * Returns the path of each of an entity's industries, such as "农业/谷物种植/稻谷种植".
 * @param codes the record's `sshy`
 * @param tree the dictionary "所属行业"
 */
export function getIndustryPaths(codes: string | null | undefined, tree: Industry[]) {
  const industryCodes = readRecord<unknown[]>(codes)
  const paths = (Array.isArray(industryCodes) ? industryCodes : []).map((code) =>
    getPath(String(code), tree),
  )
  return paths.filter(Boolean)
}

function getPath(code: string, tree: Industry[]) {
  const pathCodes = codeLengths.includes(code.length)
    ? codeLengths.filter((length) => length <= code.length).map((length) => code.slice(0, length))
    : []
  const collectLabels = (industries: Industry[]): string[] =>
    industries.flatMap(({ dictCode, label, children = [] }) => [
      ...(pathCodes.includes(String(dictCode)) ? [label] : []),
      ...collectLabels(children),
    ])
  return collectLabels(tree).join('/')
}
