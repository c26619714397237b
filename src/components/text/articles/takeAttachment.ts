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

/** Media by these very endings go to the album everywhere; "JPG" and "jpeg" count as documents. */
const media = /(MP4|mp4|jpg|png)$/

/**
 * Fetches what is attached to an article or a notice, and puts it where its reader will look for it: media into
 * the album, documents into the phone's own folder. `present` then shows a document.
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

/** Puts a picture or a film into the album, and says so. */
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
  // A browser has neither album nor folders: all goes where it keeps its downloads.
  if (!file.path) return saveMedia(file, 'picture')
  if (platform() === 'android') toast(`保存成功,位置为：${readablePath(file)}`, shown)
  await handOver.open(file).catch(() => tellUnreadable(file))
}
