import { computed, onScopeDispose, ref } from 'vue'

/**
 * What stands in a `SearchField`. Given to a list as its `search`, each new load takes the words in the
 * field; typing alone loads nothing, unless there is a `pause`: the search then runs by itself once
 * nothing was typed for so many ms.
 */
export function useSearch({ text: first = '', pause }: { text?: string; pause?: number } = {}) {
  const text = ref(first)
  const searches = ref(0)
  const typing = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  const hold = () => clearTimeout(timer)
  onScopeDispose(hold)

  function run() {
    hold()
    searches.value++
  }
  return {
    text,
    words: computed(() => text.value.trim()),
    /** Counts the searches: the same words may be searched again. */
    searches,
    /** The user is in the field. */
    typing,
    run,
    focus: (inside: boolean) => (typing.value = inside),
    /** By hand, as against a page that sets `text`. */
    type(typed: string) {
      text.value = typed
      hold()
      if (pause) timer = setTimeout(run, pause)
    },
  }
}

export type Search = ReturnType<typeof useSearch>
