import { storage } from '@/device/storage'

const key = 'FileBase64Path'

/** The photo that is to be identified outlives its page; the next one replaces it. */
export const keepPhoto = (path: string) => storage.set(key, path)
export const keptPhoto = () => storage.get<string>(key) ?? ''

/** The whole photo as a data URL, exactly as it was chosen. It fails when the photo is gone. */
export async function readPhoto(path: string) {
  const photo = await (await fetch(path)).blob()
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error ?? new Error('The photo can not be read'))
    reader.readAsDataURL(photo)
  })
}
