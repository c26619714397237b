import { shallowRef } from 'vue'
import { storage } from '@/device/storage'

const key = 'clapHistoryList'
const room = 10

/** A text searched again moves to the front; a new one pushes out the oldest. */
export const withSearch = (history: string[], text: string) =>
  [text, ...history.filter((earlier) => earlier !== text)].slice(0, room)

const stored = () => storage.get<string[]>(key) ?? []

export function rememberSearch(text: string) {
  if (text) storage.set(key, withSearch(stored(), text))
}

/** What was searched on this device, newest first. `read` takes up what other pages have added. */
export function useSearchHistory() {
  const history = shallowRef(stored())
  const read = () => (history.value = stored())
  function clear() {
    storage.remove(key)
    read()
  }
  return { history, read, clear }
}
