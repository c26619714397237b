import { scaleDownPhoto } from '@/components/form/upload/scaleDownPhoto'
import { fetchFile } from '@/device/deviceFile'
import { storage } from '@/device/storage'

const storageKey = 'FileBase64Path'

/** Stores the path of the photo to identify. It is kept until the user chooses another photo or logs out. */
export const storePhotoPath = (path: string) => storage.set(storageKey, path)
export const getStoredPhotoPath = () => storage.get<string>(storageKey) ?? ''

/**
 * Returns the photo as a data URL. Scales down a large one, which a slow village network couldn't send in time. Throws if
 * the photo no longer exists.
 */
export async function readPhoto(path: string) {
  const storedPhoto = { name: '', address: path }
  const { file } = await scaleDownPhoto({ ...storedPhoto, file: await fetchFile(storedPhoto) })
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error ?? new Error('The photo can not be read'))
    reader.readAsDataURL(file)
  })
}
