import { computed, watch } from 'vue'
import { type DictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { useBackHomeStore } from '@/store/useBackHomeStore'
import type { Labels, OfferedRow, ResourceKind } from './returneeResourceKinds'

/** Resources chosen for the project, by kind, from the draft in the store. */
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

/** Labels for the codes in rows, from the store. */
export function useResourceLabels() {
  const store = useBackHomeStore()
  return computed<Labels>(() => ({
    property: store.getResourceCateMap,
    projects: store.getHumanJobMap,
  }))
}

/** Loads the labels into the store for this page and those it opens. Until then, rows have no labels. */
export function useFreshResourceLabels() {
  const store = useBackHomeStore()
  const { words, state } = useDictionaries(['产权资源品种', '返乡创业项目类型'])
  watch(words, ({ 产权资源品种: property, 返乡创业项目类型: projects }) => {
    if (state.value !== 'loaded') return
    store.SET_RESOURCE_CATE_MAP(new Map(labelsOf(property)))
    store.SET_RESOURCE_CATE_LIST(property)
    store.SET_HUMAN_JOP_MAP(new Map(labelsOf(projects)))
  })
  return useResourceLabels()
}
