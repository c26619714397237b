import { storeEntityFile } from '@/api/client/upload'
import { saveEntityLogo } from '@/api/people/businessEntityCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { scaleDownPhoto } from '@/components/form/upload/scaleDownPhoto'
import type { PickedFile } from '@/components/form/upload/useUploads'

/** Uploads a photo and saves it as the entity's picture. */
export const saveEntityPicture = (businessId: string, photo: PickedFile) =>
  loadingWhile('正在上传', async () => {
    const { file } = await scaleDownPhoto(photo)
    const { address: url } = await storeEntityFile(file)
    return saveEntityLogo({ businessId, url })
  })
