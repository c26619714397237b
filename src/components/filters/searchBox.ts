import { inject, ref, watch } from 'vue'
import { openMenuKey } from './openMenu'

/**
 * The text of a `SearchBox`. It counts when a list begins anew: at a search, and at any change of its
 * filters. Emptying the field alone asks for nothing.
 */
export function useSearchBox() {
  const text = ref('')
  const searches = ref(0)
  const typing = ref(false)
  let asked = ''

  return {
    text,
    typing,
    write: (next: string) => (text.value = next),
    focus: (focused: boolean) => (typing.value = focused),
    search: () => searches.value++,
    /** For the list's `filters`: each search asks anew, also for the same words. */
    searches,
    /** For the list's call: later pages belong to the words of the first. */
    textFor(page: Record<string, number>) {
      if ((page.pageNum ?? page.page) === 1) asked = text.value.trim()
      return asked
    },
  }
}

export type Search = ReturnType<typeof useSearchBox>

/** For a component inside a `FilterBar`: whoever begins to type wants no menu over the page. */
export function useMenusClosedBy({ typing }: Search) {
  const open = inject(openMenuKey, ref())
  watch(typing, () => {
    if (typing.value) open.value = undefined
  })
}
