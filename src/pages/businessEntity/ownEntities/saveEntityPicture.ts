import { storeEntityFile } from '@/api/client/upload'
import { saveEntityLogo } from '@/api/people/businessEntityCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { smallerPhoto } from '@/components/form/upload/smallerPhoto'
import type { PickedFile } from '@/components/form/upload/useUploads'

/** Gives an entity a new picture. */
export const saveEntityPicture = (businessId: string, photo: PickedFile) =>
  loadingWhile('正在上传', async () => {
    const { file } = await smallerPhoto(photo)
    const { address: url } = await storeEntityFile(file)
    return saveEntityLogo({ businessId, url })
  })
