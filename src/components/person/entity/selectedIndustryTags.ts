import { storage } from '@/device/storage'

/**
 * Storage key of the industry tags that are passed between the tag editor and the pages that open it. To edit an
 * entity's tags, a page stores them here first. The certification of a new entity starts with none.
 */
const key = 'selectedTagList'

/** Returns undefined if no tags are stored, for example after a logout. */
export function readSelectedTags() {
  const storedTags = storage.get<unknown>(key)
  return Array.isArray(storedTags) ? storedTags.map(String) : undefined
}
export const storeSelectedTags = (tags: string[]) => storage.set(key, tags)
export const clearSelectedTags = () => storage.remove(key)
