import { storage } from '@/device/storage'

/**
 * Storage key of the industry tags that are passed between the tag editor and the pages that open it. These pages store
 * the current tags before they open the editor.
 */
const storageKey = 'selectedTagList'

/** Returns undefined if no tags are stored, for example after a logout. */
export function readSelectedTags() {
  const storedTags = storage.get<unknown>(storageKey)
  return Array.isArray(storedTags) ? storedTags.map(String) : undefined
}
export const storeSelectedTags = (tags: string[]) => storage.set(storageKey, tags)
export const clearSelectedTags = () => storage.remove(storageKey)
