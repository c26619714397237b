import { computed, ref, shallowRef } from 'vue'
import { type DictItem, getDictionaries } from '@/api/platform/dictionary'
import { useSearch } from '@/components/list/useSearch'
import { usePagedList } from '@/components/list/usePagedList'
import { usePicks } from '@/components/list/usePicks'
import { useRecord } from '@/components/page/useRecord'
import { type AddressData, deepestCode } from '@/components/place/region/addressData'
import { useChosenResources } from './useChosenResources'
import type { OfferedRow, ResourceKind } from './returneeResourceKinds'

/** All that is offered of one kind: its list, what narrows it, and what is picked from it. */
export function useChooser(kind: ResourceKind) {
  const { chosen } = useChosenResources()
  const picks = usePicks(chosen(kind))
  const search = useSearch()
  const classes = shallowRef<DictItem[]>([])
  const singles = ref<string[]>([])
  const area = ref<Partial<AddressData>>({})

  const list = usePagedList<OfferedRow>(
    (page, word) =>
      kind.load(page, {
        word,
        classes: classes.value.map(({ dictCode }) => dictCode),
        singles: singles.value,
        region: deepestCode(area.value),
      }),
    {
      size: 20,
      filters: () => [classes.value, singles.value, area.value],
      search,
    },
  )

  const dictionaries = kind.groups.flatMap(({ dictionary = [] }) => dictionary)
  const { record: words } = useRecord(() => getDictionaries([kind.classes, ...dictionaries]), {
    once: true,
  })
  const groups = computed(() =>
    kind.groups.map(({ label, texts, dictionary }) => ({
      label,
      choices: dictionary
        ? (words.value?.[dictionary] ?? []).map((entry) => ({
            text: entry.label,
            value: entry.dictCode,
          }))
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
    entries: computed(() => words.value?.[kind.classes] ?? []),
    groups,
    /** What was typed and not searched is gone when the user comes back to the tab. */
    showWord: () => (search.text.value = list.words.value),
  }
}

export type Chooser = ReturnType<typeof useChooser>
