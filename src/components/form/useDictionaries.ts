import { computed, watch } from 'vue'
import { type DictItem, getDictionary } from '@/api/platform/dictionary'
import { type RecordState, useRecord } from '../page/useRecord'
import { choicesOf, type StoredAs } from './choice'

/**
 * Loads dictionaries by name. Each is an empty list until it has loaded, and doesn't wait for the others. `when`: whether
 * they are needed yet.
 */
export function useDictionaries<Name extends string>(
  names: readonly Name[],
  { when = () => true }: { when?: () => boolean } = {},
) {
  const records = names.map((name) =>
    useRecord<DictItem[]>(async () => (when() ? getDictionary(name) : { code: 200, data: null }), {
      reloadAfterSave: false,
    }),
  )
  const getMissing = () => records.filter(({ record }) => !record.value)
  const retry = () => Promise.all(getMissing().map((missing) => missing.retry()))
  watch(when, (needed) => needed && retry())

  const dictionaries = computed(() => {
    const entries = names.map((name, index) => [name, records[index]!.record.value ?? []])
    return Object.fromEntries(entries) as Record<Name, DictItem[]>
  })
  return {
    dictionaries,
    choicesOf: (name: Name, storedAs?: StoredAs) => choicesOf(dictionaries.value[name], storedAs),
    /** Returns the label for a record's stored value. */
    labelOf: (
      name: Name,
      code: string | number | null | undefined,
      storedAs: StoredAs = 'dictCode',
    ) => dictionaries.value[name].find((entry) => entry[storedAs] === String(code ?? ''))?.label,
    state: computed<RecordState>(() => {
      const states = getMissing().map(({ state }) => state.value)
      return states.find((state) => state === 'loading') ?? states[0] ?? 'loaded'
    }),
    retry,
  }
}
