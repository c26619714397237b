import { scaleDownPhoto } from '@/components/form/upload/scaleDownPhoto'
import type { ChosenFile } from '@/device/deviceFile'

/** Compresses a large photo for slow networks. Keeps the file name, but sets the extension to "jpg" or "png". */
export async function shrinkPhoto(photo: ChosenFile) {
  const { file } = await scaleDownPhoto(photo)
  const extension = file.type === 'image/jpeg' ? 'jpg' : 'png'
  return new File([file], `${photo.name.replace(/\.\w+$/, '')}.${extension}`, { type: file.type })
}
