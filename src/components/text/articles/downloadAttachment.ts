import { showSavedPath } from '@/api/client/downloadFile'
import { findRefusal } from '@/api/client/findRefusal'
import { withDownloadProgress } from '@/api/client/withDownloadProgress'
import { toast } from '@/app/messages'
import { showDeviceError } from '@/app/offerSettings'
import { type DeviceFile, getDisplayPath } from '@/device/deviceFile'
import { platform } from '@/device/facility'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { getFileNameFromUrl } from '@/utils/fileNameFromUrl'

const toastOptions = { duration: 2000, mask: true }

/**
 * Files with exactly these extensions are saved to the album. All others are documents, even "JPG" and "jpeg".
 */
const mediaExtension = /(MP4|mp4|jpg|png)$/

/**
 * Downloads an attachment. Saves pictures and videos to the album, and documents to the phone's documents folder. By
 * default, `present` then opens the document.
 */
export async function downloadAttachment(
  url: string,
  { name = getFileNameFromUrl(url), present = presentDocument } = {},
) {
  const isMedia = mediaExtension.test(name)
  const file = await withDownloadProgress((onProgress) =>
    transfer.download({ url, name, inDocumentsFolder: !isMedia, onProgress, findRefusal }),
  )
  if (!file) return
  if (isMedia) await saveMedia(file, /mp4$/i.test(name) ? 'video' : 'picture')
  else await present(file)
}

/** Saves a picture or a video to the album and shows a toast. */
export async function saveMedia(
  file: DeviceFile,
  kind: 'picture' | 'video',
  { done: successText = '保存成功', failed: errorText = '保存失败' } = {},
) {
  try {
    await fileActions.saveToAlbum(file, kind)
    toast(successText, toastOptions)
  } catch (error) {
    showDeviceError(error, errorText)
  }
}

/** Opens a downloaded document, or saves it in a browser. On Android, a toast also shows where it was saved. */
export async function presentDocument(file: DeviceFile) {
  // Only in a browser, files have no path. There, `saveMedia` saves any file to the downloads folder.
  if (!file.path) return saveMedia(file, 'picture')
  if (platform() === 'android') toast(`保存成功,位置为：${getDisplayPath(file)}`, toastOptions)
  await fileActions.open(file).catch(() => showSavedPath(file))
}
