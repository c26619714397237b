import { shallowRef } from 'vue'
import { storage } from '@/device/storage'

const storageKey = 'clapHistoryList'
const maxEntries = 10

/** Returns the history with a search text at the front, without its duplicate, and with at most `maxEntries` texts. */
export const addToHistory = (history: string[], text: string) =>
  [text, ...history.filter((earlier) => earlier !== text)].slice(0, maxEntries)

const readHistory = () => storage.get<string[]>(storageKey) ?? []

export function rememberSearch(text: string) {
  if (text) storage.set(storageKey, addToHistory(readHistory(), text))
}

/** The user's search history, newest first. `reload` reads it again after other pages have added to it. */
export function useSearchHistory() {
  const history = shallowRef(readHistory())
  const reload = () => (history.value = readHistory())
  function clear() {
    storage.remove(storageKey)
    reload()
  }
  return { history, reload, clear }
}
