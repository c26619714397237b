import { storeSnapshotFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import { type Uploads, useUploads } from '@/components/form/upload/useUploads'

const extensionOf = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase()

/**
 * `useUploads` for the photos or the video of a village form (`VillageUpload`). If one of the chosen files has a wrong
 * type, none is added.
 */
export function useVillageUploads(extensions = ['jpg', 'jpeg', 'png']) {
  const uploads = useUploads(storeSnapshotFile)
  const add = uploads.add.bind(uploads)
  uploads.add = (pickedFiles) => {
    if ([pickedFiles.file].flat().every(({ name }) => extensions.includes(extensionOf(name))))
      add(pickedFiles)
    else toast(`仅支持上传[ ${extensions.join()} ]文件格式`)
  }
  return uploads
}

/**
 * Returns the URLs to save, joined by ",". If there are none, an empty text removes the record's `previousUrls`, and
 * undefined leaves the field out.
 */
export const getUrlsToSave = (
  { storedUrls }: Pick<Uploads, 'storedUrls'>,
  previousUrls: string | null | undefined,
) => storedUrls.join() || (previousUrls ? '' : undefined)
