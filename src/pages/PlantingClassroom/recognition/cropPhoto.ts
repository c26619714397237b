import { storage } from '@/device/storage'

const key = 'FileBase64Path'

/** Stores the photo to identify, even after its page has closed, until the next one. */
export const storePhotoPath = (path: string) => storage.set(key, path)
export const getStoredPhotoPath = () => storage.get<string>(key) ?? ''

/** Reads the whole photo as a data URL, exactly as it was chosen. Throws if the photo no longer exists. */
export async function readPhoto(path: string) {
  const photo = await (await fetch(path)).blob()
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error ?? new Error('The photo can not be read'))
    reader.readAsDataURL(photo)
  })
}
