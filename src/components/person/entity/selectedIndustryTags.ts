import { storage } from '@/device/storage'

/**
 * Storage key of the industry tags that are passed between the tag editor and the pages that open it. To edit the tags
 * of an existing entity, a page first stores them under this key. For a new entity, it removes them.
 */
const storageKey = 'selectedTagList'

/** Returns undefined if no tags are stored, for example after a logout. */
export function readSelectedTags() {
  const storedTags = storage.get<unknown>(storageKey)
  return Array.isArray(storedTags) ? storedTags.map(String) : undefined
}
export const storeSelectedTags = (tags: string[]) => storage.set(storageKey, tags)
export const clearSelectedTags = () => storage.remove(storageKey)
