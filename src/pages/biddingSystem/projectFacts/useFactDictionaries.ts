import { ref, shallowRef } from 'vue'
import { readWithRetry } from '@/api/client/call'
import { getDictionary } from '@/api/platform/dictionary'
import { useRetry } from '@/app/useRetry'
import type { DictionaryEntries, DictionaryName } from './factSections'

/**
 * Loads the dictionaries of a project's tables once `request` has named them. Each is available as soon as it has
 * arrived, because a slow line takes seconds for all of them.
 */
export function useFactDictionaries() {
  const dictionaries = shallowRef<DictionaryEntries>({})
  const requestedNames = new Set<DictionaryName>()
  const failedNames = ref<DictionaryName[]>([])

  async function load(name: DictionaryName) {
    const reply = await readWithRetry(() => getDictionary(name)).catch(() => undefined)
    if (reply?.code === 200) dictionaries.value = { ...dictionaries.value, [name]: reply.data }
    else failedNames.value.push(name)
  }
  function retry() {
    const names = failedNames.value
    failedNames.value = []
    return Promise.all(names.map(load))
  }
  useRetry(() => (failedNames.value.length ? 'failed' : 'loaded'), retry)

  function request(names: DictionaryName[]) {
    for (const name of names) {
      if (requestedNames.has(name)) continue
      requestedNames.add(name)
      void load(name)
    }
  }

  return { dictionaries, request }
}
