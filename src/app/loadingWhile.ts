import { computed, type Ref, ref, shallowReactive } from 'vue'
import { type PageContext, topPage } from './pageStack'

const works = shallowReactive<{ text: Ref<string>; page: PageContext | undefined }[]>([])

/** What the user is waiting for on the page in front of him. On other pages he is not held up. */
export const loadingText = computed(
  () => works.findLast(({ page }) => page === topPage.value)?.text.value,
)

/**
 * Shows a text over the page until `work` has ended. `tell` changes the text. Give the `page` where other work came
 * first: by now the user may see another one.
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
