import { storage } from '@/device/storage'

const storageKey = 'FileBase64Path'

/** Stores the path of the photo to identify. It is kept until the user chooses another photo or logs out. */
export const storePhotoPath = (path: string) => storage.set(storageKey, path)
export const getStoredPhotoPath = () => storage.get<string>(storageKey) ?? ''

/** Returns the unchanged photo file as a data URL. Throws if the photo no longer exists. */
export async function readPhoto(path: string) {
  const photo = await (await fetch(path)).blob()
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error ?? new Error('The photo can not be read'))
    reader.readAsDataURL(photo)
  })
}
