import { computed, watch } from 'vue'
import { type DictItem, getDictionaries } from '@/api/platform/dictionary'
import { useRecord } from '../page/useRecord'
import { choicesOf, type StoredAs } from './choice'

/**
 * Dictionaries of the server by their names, each without entries until they are here. When a broken line has
 * kept them away, they are asked for again: as soon as there is a network, or when the user comes back.
 * `when`: whether somebody needs them yet.
 */
export function useDictionaries<Name extends string>(
  names: readonly Name[],
  { when = () => true }: { when?: () => boolean } = {},
) {
  const { record, state, load, retry } = useRecord<Record<Name, DictItem[]>>(async () =>
    when() ? getDictionaries(names) : { code: 200, data: null },
  )
  watch(when, (needed) => (needed && !record.value ? load() : undefined))

  const none = Object.fromEntries(names.map((name) => [name, []])) as unknown as Record<Name, []>
  const words = computed(() => record.value ?? none)
  return {
    words,
    choicesOf: (name: Name, storedAs?: StoredAs) => choicesOf(words.value[name], storedAs),
    /** What an entry is called, of which a record holds the code. */
    labelOf: (
      name: Name,
      code: string | number | null | undefined,
      storedAs: StoredAs = 'dictCode',
    ) => words.value[name].find((entry) => entry[storedAs] === String(code ?? ''))?.label,
    state,
    load,
    retry,
  }
}
