/** What records hold of files: the list of their addresses, its JSON text, or one plain address. */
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

/** Its texts as they stand there, to go back to the server. */
export const storedEntries = (stored: StoredFiles) =>
  listIn(stored).filter((entry) => typeof entry === 'string' && !!entry) as string[]

/** The addresses in it. What follows a ";" in an address is none of it. */
export const storedAddresses = (stored: StoredFiles) =>
  storedEntries(stored).flatMap((entry) => entry.split(';')[0] || [])

/** The one that a card shows. */
export const firstAddress = (stored: StoredFiles) => storedAddresses(stored)[0]

/** For records that join their addresses by ",". */
export const joinedAddresses = (stored: StoredFiles) =>
  storedAddresses(stored).flatMap((text) => text.split(',').filter(Boolean))
