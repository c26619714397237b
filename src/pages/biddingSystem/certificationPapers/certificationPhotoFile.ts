import { smallerPhoto } from '@/components/form/upload/smallerPhoto'
import type { ChosenFile } from '@/device/deviceFile'

/** Compresses a photo for slow village networks. Keeps its file name up to the extension. */
export async function shrinkPhoto(photo: ChosenFile) {
  const { file } = await smallerPhoto(photo)
  const extension = file.type === 'image/jpeg' ? 'jpg' : 'png'
  return new File([file], `${photo.name.replace(/\.\w+$/, '')}.${extension}`, { type: file.type })
}
