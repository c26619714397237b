import { computed } from 'vue'
import { type DictItem, getDictionary } from '@/api/platform/dictionary'
import { useBackHomeStore } from '@/store/useBackHomeStore'
import type { Labels, OfferedRow, ResourceKind } from './returneeResourceKinds'

/** What the project has chosen of each kind, as the draft in the store keeps it. */
export function useChosenResources() {
  const store = useBackHomeStore()
  const groups = {
    agriculturalProducts: () => store.getAgriculturalProducts,
    resourceAsset: () => store.getResourceAsset,
    humanResources: () => store.getHumanResources,
  }
  return {
    chosen: ({ field }: ResourceKind) => groups[field]() as OfferedRow[],
    choose: ({ field }: ResourceKind, rows: OfferedRow[]) =>
      store.SET_FORMDATA({ label: field, value: JSON.stringify(rows) }),
  }
}

const labelsOf = (entries: DictItem[]): [string, string][] =>
  entries.flatMap(({ dictCode, label, children = [] }) => [
    [dictCode, label],
    ...labelsOf(children),
  ])

/** The words behind the codes of rows. */
export function useResourceLabels() {
  const store = useBackHomeStore()

  async function loadProperty() {
    const { code, data } = await getDictionary('产权资源品种')
    if (code !== 200) return
    store.SET_RESOURCE_CATE_MAP(new Map(labelsOf(data)))
    store.SET_RESOURCE_CATE_LIST(data)
  }
  async function loadProjects() {
    const { code, data } = await getDictionary('返乡创业项目类型')
    if (code === 200) store.SET_HUMAN_JOP_MAP(new Map(labelsOf(data)))
  }

  return {
    labels: computed<Labels>(() => ({
      property: store.getResourceCateMap,
      projects: store.getHumanJobMap,
    })),
    /** Rows stand without these words when it fails. */
    load: () => Promise.all([loadProperty(), loadProjects()]).catch(console.warn),
  }
}
