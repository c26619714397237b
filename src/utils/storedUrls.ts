/** File URLs as records store them: an array, its JSON string, or a single URL. */
export type StoredFiles = string | string[] | null | undefined

function listIn(stored: StoredFiles): unknown[] {
  if (typeof stored !== 'string') return Array.isArray(stored) ? stored : []
  if (!stored.startsWith('[')) return [stored]
  try {
    return JSON.parse(stored) as unknown[]
  } catch {
    return []
  }
}

/** Returns the entries unchanged, to send them back to the server. */
export const storedEntries = (stored: StoredFiles) =>
  listIn(stored).filter((entry) => typeof entry === 'string' && !!entry) as string[]

/** Returns the URLs. Anything after a ";" isn't part of the URL. */
export const storedUrls = (stored: StoredFiles) =>
  storedEntries(stored).flatMap((entry) => entry.split(';')[0] || [])

/** Returns the URL of the file that a card shows. */
export const firstAddress = (stored: StoredFiles) => storedUrls(stored)[0]

/** Returns the URLs from records that join them with ",". */
export const joinedUrls = (stored: StoredFiles) =>
  storedUrls(stored).flatMap((text) => text.split(',').filter(Boolean))
