import { computed, onScopeDispose, ref } from 'vue'

/**
 * State of a `SearchField`. As the `search` of a list, it supplies the search text for each new load. Typing alone
 * loads nothing, unless `debounceMs` is set: then the search runs after that many ms without typing.
 */
export function useSearch({
  text: initialText = '',
  debounceMs,
}: { text?: string; debounceMs?: number } = {}) {
  const text = ref(initialText)
  const searches = ref(0)
  const typing = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  const cancelTimer = () => clearTimeout(timer)
  onScopeDispose(cancelTimer)

  function run() {
    cancelTimer()
    searches.value++
  }
  return {
    text,
    keyword: computed(() => text.value.trim()),
    /** Counts the searches: the same words may be searched again. */
    searches,
    /** Whether the field has focus. */
    typing,
    run,
    focus: (inside: boolean) => (typing.value = inside),
    /** Handles user input. A page that sets `text` directly starts no search. */
    type(typed: string) {
      text.value = typed
      cancelTimer()
      if (debounceMs) timer = setTimeout(run, debounceMs)
    },
  }
}

export type Search = ReturnType<typeof useSearch>
