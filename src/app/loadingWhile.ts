import { computed, type Ref, ref, shallowReactive } from 'vue'
import { type PageContext, topPage } from './pageStack'

const activeTasks = shallowReactive<{ text: Ref<string>; page: PageContext | undefined }[]>([])

/** Loading text of the current page. Tasks of other pages don't block it. */
export const loadingText = computed(
  () => activeTasks.findLast(({ page }) => page === topPage.value)?.text.value,
)

/**
 * Shows a loading text over the page until `work` has ended; `setText` changes the text. After an earlier `await`, pass
 * the original `page`: the user may be on another page by now.
 */
export async function loadingWhile<Result>(
  text: string,
  work: (setText: (text: string) => void) => Promise<Result>,
  page = topPage.value,
) {
  const task = { text: ref(text), page }
  activeTasks.push(task)
  try {
    return await work((newText) => (task.text.value = newText))
  } finally {
    activeTasks.splice(activeTasks.indexOf(task), 1)
  }
}
