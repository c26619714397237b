import type { StoredFile } from '@/api/client/upload'
import { storedEntries, type StoredFiles } from '@/utils/storedUrls'

/** Returns a post's photos for editing. `url` omits any text from ";" on; `address` keeps it for the server. */
export const parsePostPhotos = (file: StoredFiles): StoredFile[] =>
  storedEntries(file).map((address) => ({ address, url: address.replace(/;.*/, '') }))
