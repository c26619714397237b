import { computed, watch } from 'vue'
import { type DictItem, getDictionaries } from '@/api/platform/dictionary'
import { useRecord } from '../page/useRecord'
import { choicesOf, type StoredAs } from './choice'

/** Loads dictionaries by name; each is an empty list until loaded. `when`: whether they are needed yet. */
export function useDictionaries<Name extends string>(
  names: readonly Name[],
  { when = () => true }: { when?: () => boolean } = {},
) {
  const { record, state, load, retry } = useRecord<Record<Name, DictItem[]>>(
    async () => (when() ? getDictionaries(names) : { code: 200, data: null }),
    { reloadAfterSave: false },
  )
  watch(when, (needed) => (needed && !record.value ? load() : undefined))

  const emptyDictionaries = Object.fromEntries(
    names.map((name) => [name, []]),
  ) as unknown as Record<Name, []>
  const dictionaries = computed(() => record.value ?? emptyDictionaries)
  return {
    dictionaries,
    choicesOf: (name: Name, storedAs?: StoredAs) => choicesOf(dictionaries.value[name], storedAs),
    /** Returns the label for a record's stored value. */
    labelOf: (
      name: Name,
      code: string | number | null | undefined,
      storedAs: StoredAs = 'dictCode',
    ) => dictionaries.value[name].find((entry) => entry[storedAs] === String(code ?? ''))?.label,
    state,
    load,
    retry,
  }
}
