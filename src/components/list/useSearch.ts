import { computed, onScopeDispose, ref } from 'vue'

/**
 * State of a `SearchField`. Pass it to a list as `search`: each search reloads the list with the search text. Typing
 * starts no search, unless `debounceMs` is set: then a search starts after that many ms without typing.
 */
export function useSearch({
  text: initialText = '',
  debounceMs,
}: { text?: string; debounceMs?: number } = {}) {
  const text = ref(initialText)
  const searchCount = ref(0)
  const isFocused = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  const cancelTimer = () => clearTimeout(timer)
  onScopeDispose(cancelTimer)

  function run() {
    cancelTimer()
    searchCount.value++
  }
  return {
    text,
    keyword: computed(() => text.value.trim()),
    /** Number of searches so far. Lists watch it, because the user may repeat a search with the same text. */
    searchCount,
    isFocused,
    run,
    setFocused: (hasFocus: boolean) => (isFocused.value = hasFocus),
    /** Called when the user types. A page can set `text` directly, which never starts a search. */
    onInput(input: string) {
      text.value = input
      cancelTimer()
      if (debounceMs) timer = setTimeout(run, debounceMs)
    },
  }
}

export type Search = ReturnType<typeof useSearch>
