import { storage } from '@/device/storage'

/**
 * The industry tags that travel between the tag editor and the pages that open it. Who opens the editor
 * for an entity puts that entity's tags here first; who certifies a new one begins with none.
 */
const key = 'selectedTagList'

/** None at all where nobody has put any here, or a logout has cleared them away. */
export function selectedTags() {
  const kept = storage.get<unknown>(key)
  return Array.isArray(kept) ? kept.map(String) : undefined
}
export const selectTags = (tags: string[]) => storage.set(key, tags)
export const forgetTags = () => storage.remove(key)
