import { storeSnapshotFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import { useUploads } from '@/components/form/upload/useUploads'

const endingOf = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase()

/** The photos of a village form, or its video (`VillageUpload`): of one choice all are taken, or none. */
export function useVillageUploads(endings = ['jpg', 'jpeg', 'png']) {
  const uploads = useUploads(storeSnapshotFile)
  const add = uploads.add.bind(uploads)
  uploads.add = (picked) => {
    if ([picked.file].flat().every(({ name }) => endings.includes(endingOf(name)))) add(picked)
    else toast(`仅支持上传[ ${endings.join()} ]文件格式`)
  }
  return uploads
}
