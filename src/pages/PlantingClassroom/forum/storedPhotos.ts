import type { StoredFile } from '@/api/client/upload'
import { storedEntries, type StoredFiles } from '@/utils/storedAddresses'

/** The photos of a post that is edited. What follows a ";" is not shown, but goes back to the server. */
export const storedPhotos = (file: StoredFiles): StoredFile[] =>
  storedEntries(file).map((address) => ({ address, url: address.replace(/;.*/, '') }))
