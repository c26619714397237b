/** File URLs as records store them: an array, its JSON string, or a plain string, usually with a single URL. */
export type StoredFiles = string | string[] | null | undefined

function parseStoredFiles(files: StoredFiles): unknown[] {
  if (typeof files !== 'string') return Array.isArray(files) ? files : []
  if (!files.startsWith('[')) return [files]
  try {
    return JSON.parse(files) as unknown[]
  } catch {
    return []
  }
}

/** Returns the stored entries unchanged, in the form in which the server expects them back. */
export const storedEntries = (files: StoredFiles) =>
  parseStoredFiles(files).filter((entry) => typeof entry === 'string' && !!entry) as string[]

/**
 * Returns the URLs of stored files. A string may hold several URLs, joined by ",". Each may be followed by ";" and the
 * file's original name.
 */
export const storedUrls = (files: StoredFiles) =>
  storedEntries(files)
    // A "," can also be part of a full URL or path.
    .flatMap((entry) => entry.split(/^(?:\/|https?:)/.test(entry) ? /,(?=\/|https?:|$)/ : ','))
    .flatMap((file) => file.split(';')[0] || [])

/** Returns the URL of the first file, which cards show. */
export const getFirstUrl = (files: StoredFiles) => storedUrls(files)[0]
