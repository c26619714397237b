import { computed, ref, shallowRef } from 'vue'
import { type DictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { usePagedList } from '@/components/list/usePagedList'
import { usePicks } from '@/components/list/usePicks'
import { useSearch } from '@/components/list/useSearch'
import { codeOf, type RegionPath } from '@/components/place/region/regionPath'
import type { OfferedRow, ResourceKind } from './returneeResourceKinds'
import { useChosenResources } from './useChosenResources'

/** State of the chooser for one kind of resource: its list, the filters and the chosen rows. */
export function useResourceChooser(kind: ResourceKind) {
  const { chosen } = useChosenResources()
  const picks = usePicks(chosen(kind))
  const search = useSearch()
  const classes = shallowRef<DictItem[]>([])
  const singles = ref<string[]>([])
  const area = ref<RegionPath>([])

  const userFilters = () => ({
    classPath: classes.value.map(({ dictCode }) => dictCode),
    groupChoices: singles.value,
    region: codeOf(area.value),
  })
  const list = usePagedList<OfferedRow>(
    (page, keyword) => kind.load(page, { keyword, ...userFilters() }),
    { size: 20, userFilters, search },
  )

  const dictionaries = kind.groups.flatMap(({ dictionary = [] }) => dictionary)
  const { words, choicesOf } = useDictionaries([kind.classDictionary, ...dictionaries])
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
    picks,
    list,
    search,
    classes,
    singles,
    area,
    entries: computed(() => words.value[kind.classDictionary] ?? []),
    groups,
    /** Resets the search field to the last search when the user returns to the tab. */
    showWord: () => (search.text.value = list.words.value),
  }
}

export type Chooser = ReturnType<typeof useResourceChooser>
