import { computed, ref, shallowRef } from 'vue'
import { type DictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { usePagedList } from '@/components/list/usePagedList'
import { useRowSelection } from '@/components/list/useRowSelection'
import { useSearch } from '@/components/list/useSearch'
import { codeOf, type RegionPath } from '@/components/place/region/regionPath'
import type { OfferedRow, ResourceKind } from './returneeResourceKinds'
import { useChosenResources } from './useChosenResources'

/** State of the chooser for one kind of resource: the list, the filters and the selected rows. */
export function useResourceChooser(kind: ResourceKind) {
  const { getChosenRows } = useChosenResources()
  const selection = useRowSelection(getChosenRows(kind))
  const search = useSearch()
  const classEntries = shallowRef<DictItem[]>([])
  const groupChoices = ref<string[]>([])
  const region = ref<RegionPath>([])

  const userFilters = () => ({
    classPath: classEntries.value.map(({ dictCode }) => dictCode),
    groupChoices: groupChoices.value,
    region: codeOf(region.value),
  })
  const list = usePagedList<OfferedRow>(
    (page, keyword) => kind.load(page, { keyword, ...userFilters() }),
    { pageSize: 20, userFilters, search },
  )

  const groupDictionaries = kind.groups.flatMap(({ dictionary = [] }) => dictionary)
  const { dictionaries: entriesByDictionary, choicesOf } = useDictionaries([
    kind.classDictionary,
    ...groupDictionaries,
  ])
  const groups = computed(() =>
    kind.groups.map(({ label, texts, dictionary }) => ({
      label,
      choices: dictionary
        ? choicesOf(dictionary)
        : (texts ?? []).map((text) => ({ text, value: text })),
    })),
  )

  return {
    kind,
    selection,
    list,
    search,
    classEntries,
    groupChoices,
    region,
    entries: computed(() => entriesByDictionary.value[kind.classDictionary] ?? []),
    groups,
    /** Resets the search field to the text of the last search, for when the user returns to the tab. */
    restoreSearchText: () => (search.text.value = list.searchText.value),
  }
}

export type Chooser = ReturnType<typeof useResourceChooser>
