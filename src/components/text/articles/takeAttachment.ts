import { tellUnreadable } from '@/api/client/downloadFile'
import { whileDownloading } from '@/api/client/whileDownloading'
import { toast } from '@/app/messages'
import { tellFailure } from '@/app/offerSettings'
import { type DeviceFile, readablePath } from '@/device/deviceFile'
import { platform } from '@/device/facility'
import { handOver } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { fileNameIn } from '@/utils/fileNameIn'

const shown = { duration: 2000, mask: true }

/**
 * Files with exactly these extensions are saved to the album on every platform; "JPG" and "jpeg" count as documents.
 */
const media = /(MP4|mp4|jpg|png)$/

/**
 * Downloads an attachment of an article or a notice, and saves it where users will look for it: media in the album,
 * documents in the phone's documents folder. `present` then shows a document.
 */
export async function takeAttachment(
  address: string,
  { name = fileNameIn(address), present = presentDocument } = {},
) {
  const isMedia = media.test(name)
  const file = await whileDownloading((onProgress) =>
    transfer.download({ address, name, amongDocuments: !isMedia, onProgress }),
  )
  if (!file) return
  if (isMedia) await saveMedia(file, /mp4$/i.test(name) ? 'video' : 'picture')
  else await present(file)
}

/** Saves a picture or a video to the album and shows a toast. */
export async function saveMedia(
  file: DeviceFile,
  kind: 'picture' | 'video',
  { done = '保存成功', failed = '保存失败' } = {},
) {
  try {
    await handOver.saveToAlbum(file, kind)
    toast(done, shown)
  } catch (error) {
    tellFailure(error, failed)
  }
}

export async function presentDocument(file: DeviceFile) {
  // A browser has neither an album nor folders, so every file goes to its downloads.
  if (!file.path) return saveMedia(file, 'picture')
  if (platform() === 'android') toast(`保存成功,位置为：${readablePath(file)}`, shown)
  await handOver.open(file).catch(() => tellUnreadable(file))
}
