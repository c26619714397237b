import { computed, ref } from 'vue'
import type { DictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'

type Kind = Pick<DictItem, 'dictCode' | 'label' | 'children'>

/**
 * A tab for each entry of a dictionary; the first one is shown until the user chooses. `offered` filters the entries.
 */
export function useKindTabs<Offered extends Kind = DictItem>(
  dictionary: string,
  offered = (entries: DictItem[]) => entries as unknown as Offered[],
) {
  const { words, state } = useDictionaries([dictionary])
  const ready = computed(() => state.value !== 'loading')
  const entries = computed(() => (ready.value ? offered(words.value[dictionary] ?? []) : []))
  const chosenCode = ref<string>()
  return {
    entries,
    /** Code of the tab that is shown; empty if there is none. */
    kind: computed({
      get: () => chosenCode.value ?? entries.value[0]?.dictCode ?? '',
      set: (code) => (chosenCode.value = code),
    }),
    /**
     * Lists wait for this, so that they send only one request. If the dictionary fails to load, they show all kinds.
     */
    ready,
  }
}
