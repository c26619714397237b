import { FileRefused, storeEntityFile } from '@/api/client/upload'
import { saveEntityLogo } from '@/api/people/businessEntityCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { noAnswer, toast } from '@/app/messages'
import { smallerPhoto } from '@/components/form/upload/smallerPhoto'
import type { PickedFile } from '@/components/form/upload/useUploads'

/** Gives an entity a new picture. */
export const changeHead = (businessId: string, photo: PickedFile) =>
  loadingWhile('正在上传', async () => {
    try {
      const { file } = await smallerPhoto(photo)
      const { address: url } = await storeEntityFile(file)
      await saveEntityLogo({ businessId, url })
    } catch (error) {
      console.warn(error)
      toast(error instanceof FileRefused ? error.message : noAnswer)
    }
  })
