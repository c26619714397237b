import { computed, watch } from 'vue'
import { type DictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { useBackHomeStore } from '@/store/useBackHomeStore'
import type { OfferedRow, ResourceKind, ResourceLabels } from './returneeResourceKinds'

/** Reads and changes the resources chosen for the project, which the draft in the store contains. */
export function useChosenResources() {
  const store = useBackHomeStore()
  const gettersByField = {
    agriculturalProducts: () => store.getAgriculturalProducts,
    resourceAsset: () => store.getResourceAsset,
    humanResources: () => store.getHumanResources,
  }
  return {
    getChosenRows: ({ field }: ResourceKind) => gettersByField[field]() as OfferedRow[],
    setChosenRows: ({ field }: ResourceKind, rows: OfferedRow[]) =>
      store.SET_FORMDATA({ label: field, value: JSON.stringify(rows) }),
  }
}

const labelsOf = (entries: DictItem[]): [string, string][] =>
  entries.flatMap(({ dictCode, label, children = [] }) => [
    [dictCode, label],
    ...labelsOf(children),
  ])

/** Returns the labels for the codes in resource rows, from the store. */
export function useResourceLabels() {
  const store = useBackHomeStore()
  return computed<ResourceLabels>(() => ({
    property: store.getResourceCateMap,
    projects: store.getHumanJobMap,
  }))
}

/** Loads the labels into the store, for this page and pages opened from it. Until then, rows may show "暂无" instead. */
export function useFreshResourceLabels() {
  const store = useBackHomeStore()
  const { dictionaries, state } = useDictionaries(['产权资源品种', '返乡创业项目类型'])
  watch(dictionaries, ({ 产权资源品种: property, 返乡创业项目类型: projects }) => {
    if (state.value !== 'loaded') return
    store.SET_RESOURCE_CATE_MAP(new Map(labelsOf(property)))
    store.SET_RESOURCE_CATE_LIST(property)
    store.SET_HUMAN_JOP_MAP(new Map(labelsOf(projects)))
  })
  return useResourceLabels()
}
