import { shallowRef } from 'vue'
import { storage } from '@/device/storage'

const key = 'clapHistoryList'
const room = 10

/**
 * Puts a search text at the front of the history, without a duplicate. The oldest entry is dropped when the history is
 * full.
 */
export const withSearch = (history: string[], text: string) =>
  [text, ...history.filter((earlier) => earlier !== text)].slice(0, room)

const stored = () => storage.get<string[]>(key) ?? []

export function rememberSearch(text: string) {
  if (text) storage.set(key, withSearch(stored(), text))
}

/** Search history of this device, newest first. `read` reloads it after other pages have added to it. */
export function useSearchHistory() {
  const history = shallowRef(stored())
  const read = () => (history.value = stored())
  function clear() {
    storage.remove(key)
    read()
  }
  return { history, read, clear }
}
