import { computed, ref } from 'vue'
import type { DictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'

type Kind = Pick<DictItem, 'dictCode' | 'label' | 'children'>

/**
 * State of tabs for the entries of a dictionary. The first tab is selected until `kind` is set. `selectEntries` can
 * leave out entries or add some.
 */
export function useKindTabs<TabEntry extends Kind = DictItem>(
  dictionary: string,
  selectEntries = (entries: DictItem[]) => entries as unknown as TabEntry[],
) {
  const { dictionaries, state } = useDictionaries([dictionary])
  const ready = computed(() => state.value !== 'loading')
  const entries = computed(() =>
    ready.value ? selectEntries(dictionaries.value[dictionary] ?? []) : [],
  )
  const chosenCode = ref<string>()
  return {
    entries,
    /** Code of the selected tab; empty if there are no tabs. */
    kind: computed({
      get: () => chosenCode.value ?? entries.value[0]?.dictCode ?? '',
      set: (code) => (chosenCode.value = code),
    }),
    /**
     * False while the dictionary is loading. Lists wait for it, so that they send only one request. If the dictionary
     * fails to load, they show all kinds.
     */
    ready,
  }
}
