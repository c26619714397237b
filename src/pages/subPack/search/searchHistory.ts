import { shallowRef } from 'vue'
import { storage } from '@/device/storage'

const key = 'clapHistoryList'
const maxEntries = 10

/**
 * Puts a search text at the front of the history, without a duplicate. The oldest entry is dropped when the history is
 * full.
 */
export const addToHistory = (history: string[], text: string) =>
  [text, ...history.filter((earlier) => earlier !== text)].slice(0, maxEntries)

const readHistory = () => storage.get<string[]>(key) ?? []

export function rememberSearch(text: string) {
  if (text) storage.set(key, addToHistory(readHistory(), text))
}

/** Search history of this device, newest first. `read` reloads it after other pages have added to it. */
export function useSearchHistory() {
  const history = shallowRef(readHistory())
  const read = () => (history.value = readHistory())
  function clear() {
    storage.remove(key)
    read()
  }
  return { history, read, clear }
}
