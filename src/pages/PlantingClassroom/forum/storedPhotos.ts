import type { StoredFile } from '@/api/client/upload'
import { storedEntries, type StoredFiles } from '@/utils/storedAddresses'

/** Returns the photos of a post for editing. The part after a ";" is not shown, but goes back to the server. */
export const storedPhotos = (file: StoredFiles): StoredFile[] =>
  storedEntries(file).map((address) => ({ address, url: address.replace(/;.*/, '') }))
