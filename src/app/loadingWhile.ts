import { computed, type Ref, ref, shallowReactive } from 'vue'
import { type PageContext, topPage } from './pageStack'

const works = shallowReactive<{ text: Ref<string>; page: PageContext | undefined }[]>([])

/** Loading text on the current page; work on other pages doesn't block the user here. */
export const loadingText = computed(
  () => works.findLast(({ page }) => page === topPage.value)?.text.value,
)

/**
 * Shows a loading text over the page until `work` has ended; `tell` changes the text. Pass `page` if something else was
 * awaited before: the user may be on another page by now.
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
