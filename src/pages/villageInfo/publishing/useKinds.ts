import { computed, ref } from 'vue'
import type { DictItem } from '@/api/platform/dictionary'
import type { ApiReply } from '@/api/client/request'
import { useRecord } from '@/components/page/useRecord'

/** The entries of a dictionary, one of which is shown at a time; the first one until the user chooses. */
export function useKinds(load: () => Promise<ApiReply<DictItem[]>>) {
  const { record, state } = useRecord(load, { once: true })
  const entries = computed(() => record.value ?? [])
  const chosen = ref<string>()
  return {
    entries,
    /** Code of the shown one; empty where there is none. */
    kind: computed({
      get: () => chosen.value ?? entries.value[0]?.dictCode ?? '',
      set: (code) => (chosen.value = code),
    }),
    /** Lists wait for this, so that they ask once. Without the dictionary they show all. */
    ready: computed(() => state.value !== 'loading'),
  }
}
