import { smallerPhoto } from '@/components/form/upload/smallerPhoto'
import type { ChosenFile } from '@/device/deviceFile'

/** Reduces a photo for slow village networks. It keeps the name that it had on the phone. */
export async function shrinkPhoto(photo: ChosenFile) {
  const { file } = await smallerPhoto(photo)
  const extension = file.type === 'image/jpeg' ? 'jpg' : 'png'
  return new File([file], `${photo.name.replace(/\.\w+$/, '')}.${extension}`, { type: file.type })
}
