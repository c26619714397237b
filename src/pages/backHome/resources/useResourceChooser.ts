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

  const narrowedBy = () => ({
    classes: classes.value.map(({ dictCode }) => dictCode),
    singles: singles.value,
    region: codeOf(area.value),
  })
  const list = usePagedList<OfferedRow>(
    (page, word) => kind.load(page, { word, ...narrowedBy() }),
    { size: 20, narrowedBy, search },
  )

  const dictionaries = kind.groups.flatMap(({ dictionary = [] }) => dictionary)
  const { words, choicesOf } = useDictionaries([kind.classes, ...dictionaries])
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
    entries: computed(() => words.value[kind.classes] ?? []),
    groups,
    /** Discards text that was typed but not searched for, when the user returns to the tab. */
    showWord: () => (search.text.value = list.words.value),
  }
}

export type Chooser = ReturnType<typeof useResourceChooser>
