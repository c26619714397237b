import { editBusinessHead } from '@/api/businessEntity'
import { FileRefused, storeEntityFile } from '@/api/upload'
import { loadingWhile, noAnswer, toast } from '@/app/messages'
import { smallerPhoto } from '@/components/upload/smallerPhoto'
import type { PickedFile } from '@/components/upload/uploads'

/** Gives an entity a new picture. */
export const changeHead = (businessId: string, photo: PickedFile) =>
  loadingWhile('正在上传', async () => {
    try {
      const { file } = await smallerPhoto(photo)
      const { address: url } = await storeEntityFile(file)
      await editBusinessHead({ businessId, url })
    } catch (error) {
      console.warn(error)
      toast(error instanceof FileRefused ? error.message : noAnswer)
    }
  })
