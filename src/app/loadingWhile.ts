import { computed, type Ref, ref, shallowReactive } from 'vue'
import { type PageContext, topPage } from './pageStack'

const works = shallowReactive<{ text: Ref<string>; page: PageContext | undefined }[]>([])

/** What the user waits for on the page that he sees. Whoever has left it is kept from nothing. */
export const loadingText = computed(
  () => works.findLast(({ page }) => page === topPage.value)?.text.value,
)

/**
 * Shows a text until `work` has ended, over the page that began it. `tell` changes the text. `page` names that page
 * where other work came first: the user may have left since.
 */
export async function loadingWhile<Result>(
  text: string,
  work: (tell: (text: string) => void) => Promise<Result>,
  page = topPage.value,
) {
  const shown = { text: ref(text), page }
  works.push(shown)
  try {
    return await work((next) => (shown.text.value = next))
  } finally {
    works.splice(works.indexOf(shown), 1)
  }
}
