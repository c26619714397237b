import type { StoredFile } from '@/api/client/upload'

/** The photos of a post that is edited. What follows a ";" is not shown, but goes back to the server. */
export function storedPhotos(file: string): StoredFile[] {
  try {
    const addresses = JSON.parse(file) as string[]
    return addresses.map((address) => ({ address, url: address.replace(/;.*/, '') }))
  } catch {
    return []
  }
}
