import { showSavedPath } from '@/api/client/downloadFile'
import { withDownloadProgress } from '@/api/client/withDownloadProgress'
import { toast } from '@/app/messages'
import { showDeviceError } from '@/app/offerSettings'
import { type DeviceFile, readablePath } from '@/device/deviceFile'
import { platform } from '@/device/facility'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { fileNameIn } from '@/utils/fileNameIn'

const toastOptions = { duration: 2000, mask: true }

/**
 * Files with exactly these extensions are saved to the album on every platform; "JPG" and "jpeg" count as documents.
 */
const mediaExtension = /(MP4|mp4|jpg|png)$/

/**
 * Downloads an attachment of an article or a notice, and saves it where users will look for it: media in the album,
 * documents in the phone's documents folder. `present` then shows a document.
 */
export async function downloadAttachment(
  address: string,
  { name = fileNameIn(address), present = presentDocument } = {},
) {
  const isMedia = mediaExtension.test(name)
  const file = await withDownloadProgress((onProgress) =>
    transfer.download({ address, name, inDocumentsFolder: !isMedia, onProgress }),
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
    await fileActions.saveToAlbum(file, kind)
    toast(done, toastOptions)
  } catch (error) {
    showDeviceError(error, failed)
  }
}

export async function presentDocument(file: DeviceFile) {
  // A browser has neither an album nor folders, so every file goes to its downloads.
  if (!file.path) return saveMedia(file, 'picture')
  if (platform() === 'android') toast(`保存成功,位置为：${readablePath(file)}`, toastOptions)
  await fileActions.open(file).catch(() => showSavedPath(file))
}
